Entrance : events/Entrance
  _Entrance/Icon  + Image picture=icons/crown  + ClipPlayer clips=events/crown
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=icons/crown
