namespace Rosette.Rules;

/// <summary>A horse's aptitudes with what harness adds, for the lists and marks of the menus as for the race.</summary>
public static class HorseWithHarness
{
    private const int AnyRace = -1;

    extension(NwDataUserHorse horse)
    {
        /// <summary>What the horse gets from its own harness in every race, whatever the ground and the distance.</summary>
        public AccumulatedAdditionalParameters CreateAdditionalParameters() =>
            horse.CreateAdditionalParameters((RaceGroundID)AnyRace, AnyRace);

        /// <summary>What the horse gets from its own harness in a race on this ground, whatever team it joins.</summary>
        public AccumulatedAdditionalParameters CreateAdditionalParameters(RaceGroundID ground, int distance) =>
            new AbilityManager([horse], ground, distance).GetAdditionalParameters(new(horse));

        public bool ContainsDistance(int distance, AccumulatedAdditionalParameters harness) =>
            horse.ContainsDistance(distance, harness.OffsetMinDistance, harness.OffsetMaxDistance);

        public bool IsGoodAptitudeForGroundConditions(
            int distance, RaceGroundConditionID condition, RaceGroundID ground, AccumulatedAdditionalParameters harness) =>
            horse.IsGoodAptitudeForGroundConditions(distance, condition, ground, harness.OffsetMinDistance, harness.OffsetMaxDistance);
    }
}
