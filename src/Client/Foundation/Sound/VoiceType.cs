namespace Rosette.Client;

/// <summary>What the stands call. Each lies in content/voices under its name.</summary>
public enum VoiceType
{
    None,
    Good, Great, Perfect, Amazing, Fantastic, Unbelievable, OhMyGod,
    Good_Woman, Great_Woman, Perfect_Woman, Amazing_Woman, Fantastic_Woman, Unbelievable_Woman, OhMyGod_Woman,
    TitleCall,
}
