ShopPage : commerce/Shop
  Background/List  + ScrollRectBase useDrag=no  + MainUIScrollRectInsideCtrl
