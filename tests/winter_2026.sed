# Releases change these dates, opening levels and stages, and may add a second crown contest a week. The tests play in
# the winter of 2026, so they bring its own along. Here each row has its sheet's name in front.
s/^(Common_Sheet1 CompetitionStart\t[^\t]*\t)[0-9]+/\11797811200/
s/^(Common_Sheet1 CompetitionEnd\t[^\t]*\t)[0-9]+/\11805068800/
s/^(SpecialGiftBag_Sheet1 ChristmasGiftPackageStart\t[^\t]*\t)[0-9]+/\11797811200/
s/^(SpecialGiftBag_Sheet1 ChristmasGiftPackageEnd\t[^\t]*\t)[0-9]+/\11799020800/
s/^(WinStreakConfig_Common [^\t]+\t)[0-9]+\t[0-9]+/\10\t604800/
s/^(HotAirBalloonActivity_common startLevel\t)[0-9]+/\148/
s/^(HotAirBalloonActivity_common startTime\t)[0-9]+/\11704067200/
s/^(HotAirBalloonActivity_common endTime\t)[0-9]+/\11704412800/
s/^(HotAirBalloonActivity_common intervalPeriod\t)[0-9]+/\1259200/
s/^(HotAirBalloonActivity_common stage1\t)[0-9]+/\13/
s/^(HotAirBalloonActivity_common stage2\t)[0-9]+/\14/
s/^(HotAirBalloonActivity_common stage3\t)[0-9]+/\15/
s/^(MagmaActivity_common startLevel\t)[0-9]+/\164/
s/^(MagmaActivity_common startEndTime\t)[0-9]+/\10/
s/^(IndividualCompetition_Common level\t[^\t]*\t)[0-9]+/\142/
/^(Doubling)?IndividualCompetition_Time [2-9]/d
s/^(IndividualCompetition_Time 1\t)[0-9]+\t[0-9]+/\10\t259200/
s/^(DoublingIndividualCompetition_Common level\t[^\t]*\t)[0-9]+/\157/
s/^(DoublingIndividualCompetition_Time 1\t)[0-9]+\t[0-9]+/\1259200\t604800/
s/^(RacingActivity_common time\t)[0-9]+\t[0-9]+/\1259200\t604800/
s/^(RacingActivity_common startLevel\t)[0-9]+/\168/
s/^(RegimentalWarfareActivity_common time\t)[0-9]+\t[0-9]+/\10\t259200/
s/^(RegimentalWarfareActivity_common startLevel\t)[0-9]+/\180/
