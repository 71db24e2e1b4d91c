# In the order of PropType.
boosters  at=47,70
  hammer : deriz/eui/booster  at=-213,0
    background/icon  + Image picture=icons/hammer
    background/prompt/icon  + Image picture=icons/hammer
  horizon : deriz/eui/booster  at=-71,0
    background/icon  + Image picture=icons/brush
    background/prompt/icon  + Image picture=icons/brush
  vertical : deriz/eui/booster  at=71,0
    background/icon  + Image picture=icons/cannon
    background/prompt/icon  + Image picture=icons/cannon
  shuffle : deriz/eui/booster  at=213,0
    background/icon  + Image picture=icons/dice
    background/prompt/icon  + Image picture=icons/dice
