/*
 * Joins the featured list and its modal around one selection, so that a product picked in the list
 * opens in the modal.
 */
import { FeaturedProductModal } from './FeaturedProductModal'
import { FeaturedProductsList } from './FeaturedProductsList'
import type { useFeaturedProductsData } from './useFeaturedProductsData'

/**
 * Follows whatever the hook returns, so a field added there reaches the list props too.
 */
export type FeaturedProductsData = ReturnType<typeof useFeaturedProductsData>

/** Products for everybody, and the one that somebody looks at. */
export const FeaturedProductsTab = ({ selectedProduct, setSelectedProduct, ...list }: FeaturedProductsData) => (
  <>
    <FeaturedProductsList {...list} setSelectedProduct={setSelectedProduct} />
    <FeaturedProductModal product={selectedProduct} setSelectedProduct={setSelectedProduct} />
  </>
)
