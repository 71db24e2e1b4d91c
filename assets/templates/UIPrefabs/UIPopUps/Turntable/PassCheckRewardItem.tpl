PassCheckRewardItem : rewards/Cell  + Group touchable=no
