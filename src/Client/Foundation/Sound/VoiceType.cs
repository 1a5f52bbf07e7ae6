namespace Rosette.Client;

/// <summary>The crowd's calls, named like their files in content/voices.</summary>
public enum VoiceType
{
    None,
    Good, Great, Perfect, Amazing, Fantastic, Unbelievable, OhMyGod,
    Good_Woman, Great_Woman, Perfect_Woman, Amazing_Woman, Fantastic_Woman, Unbelievable_Woman, OhMyGod_Woman,
    TitleCall,
}
