namespace Rosette.Client;

/// <summary>Asks for the player's whole account.</summary>
public sealed class NwCmdMyData() : NwCmd<NwDataMyData>("user_data")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}

/// <summary>Asks which cards the player has ever owned.</summary>
public sealed class NwCmdHorseHistory() : NwCmd<NwDataHorseHistory>("horse_card_history")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}
