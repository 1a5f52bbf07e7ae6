namespace Rosette.Shared;

/// <summary>What a horse is good at. The teachers (Enhance, Plus and SkillUp) are fed to others and never race.</summary>
public enum HorseType
{
    None = -1,
    Balance = 1,
    Stamina,
    Speed,
    Recovery,
    Enhance,
    Plus,
    Turf,
    Dirt,
    Sprinter,
    Meyer,
    Stayer,
    Almighty,
    SkillUp,
}
