# The entrances at the map's left edge, from the top.
LeftColumn  anchor=topLeft pivot=topLeft size=124,0  + Column spacing=12 padding=0,40,0,0 fit
  # The star chest
  StarChestEntrance : rewards/ChestEntrance  + StarChestEntrance
  LevelChestEntrance : rewards/ChestEntrance  + LevelChestEntrance
  # Mail
  EmailEntrance : social/EmailEntrance
  # Videos
  FreeAdvertisingEntrance : events/Entrance  + FreeAdvertisingEntrance
    _Entrance/_Bg  + Image picture=kit/tile_green
    _Entrance/Icon  size=88,74  + Image picture=shop/video
  # The wheel
  TurntableActivityEntrance : events/Entrance  + TurntableActivityEntrance
    _Entrance/Icon  at=0,10 size=80,80  + Image picture=icons/wheel
    _Entrance/_TimingBG  active=no
  # Offers
  BeginnerPackEntrance : events/Entrance  + BeginnerPackEntrance
    _Entrance/Icon  size=88,74  + Image picture=shop/starter
  SpecialGiftBagEntrance : commerce/GiftBagEntrance
  EndlessTreasureEntrance : events/Entrance  + EndlessTreasureEntrance
    _Entrance/_Bg  + Image picture=kit/tile_purple
    _Entrance/Icon  + Image picture=shop/treasure_jar
  RemoveAdsEntrance : events/Entrance  + RemoveAdsEntrance
    _Entrance/_Bg  + Image picture=kit/tile_green
    _Entrance/Icon  size=64,64  + Image picture=icons/no_ads
    _Entrance/_TimingBG  at=0,-44 size=112,54
      _Finished  size=-24,-14  + Text wrap=yes
