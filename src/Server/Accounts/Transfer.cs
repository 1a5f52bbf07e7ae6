namespace Rosette.Server;

/// <summary>The state of an <see cref="AccountTransfer"/>. Codes and tokens are stored as digests.</summary>
public sealed class Transfer
{
    /// <summary>The number of the link; 0 while there is none.</summary>
    public int LinkNumber { get; set; }

    /// <summary>The transfer code, which works until somebody has moved in with it.</summary>
    public string? Code { get; set; }

    /// <summary>The token in the URL of the page that shows a new code, and when it expires.</summary>
    public DateTimeOffset PageEnd { get; set; }
    public string? Page { get; set; }

    /// <summary>The code that the page has shown, and the token with which the client confirms it.</summary>
    public string? ShownCode { get; set; }
    public string? Confirmation { get; set; }

    /// <summary>The token that a look-up of the code has given to another device, and when it expires.</summary>
    public string? Arrival { get; set; }
    public DateTimeOffset ArrivalEnd { get; set; }

    /// <summary>The login code of the device to which the stable is moving. Its first login ends the transfer.</summary>
    public string? NewOwner { get; set; }
}
