namespace Rosette.Shared;

/// <summary>How well an enhancement has gone. The better grades multiply its experience.</summary>
public enum EnhanceGrade { Success, GreatSuccess, UltraSuccess }
