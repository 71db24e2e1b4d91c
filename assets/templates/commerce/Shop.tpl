# What the home form's page and the form have in common. Give `List` its scrolling.
Shop  anchor=stretch  + ShopUIForm
  # It also fills the gaps to the neighbouring pages.
  Wallpaper  anchor=stretch size=20,0  + Image picture=kit/wallpaper_cream tiled
  # Ends above the tab bar, where there is one.
  Background  anchor=stretch at=0,50 size=0,-100
    List  anchor=stretch at=0,-50 size=0,-100  + ClearOfNotch
      Content  anchor=stretchTop pivot=top  + Column fit spacing=16 padding=0,56,0,90
        _RemoveAds  size=128,128 active=no  + Image picture=icons/no_ads
        _MoreOffers : kit/RoundButton  active=no
          Icon  + Image picture=icons/plus
  Header  anchor=stretchTop pivot=top size=0,150  + ScreenTopSafeArea
    Awning : home/TopAwning  at=0,-150
    Title  anchor=top at=0,-62 size=250,84  + Text style=title shrink=0.5 wrap=no  + Lauguage id=9400
    Coins : home/CoinCounter  anchor=topLeft at=122,-62 size=220,64  + CionColumn  + Button interactable=no
      Text  at=16,1 size=-100,-16
      Add  active=no
    _Close : kit/CloseButton  anchor=topRight at=-60,-62 active=no
