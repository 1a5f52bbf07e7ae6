namespace Rosette.Shared;

/// <summary>Why the server refuses a command: an error name that the command knows, and a number for the dialog.</summary>
public record NwDataError(string Error, int ErrorCode = 0);
