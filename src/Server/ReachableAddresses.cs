using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Rosette.Server;

/// <summary>What players type to reach a server.</summary>
public static class ReachableAddresses
{
    /// <summary>A server that listens on all networks has an address in each; the one that leads to the router comes first.</summary>
    public static Uri[] Of(Uri server)
    {
        if (server.Host is not ("0.0.0.0" or "[::]"))
            return [server];

        var found =
            from network in NetworkInterface.GetAllNetworkInterfaces()
            where network.OperationalStatus == OperationalStatus.Up && network.NetworkInterfaceType != NetworkInterfaceType.Loopback
            let properties = network.GetIPProperties()
            from address in properties.UnicastAddresses
            where address.Address.AddressFamily == AddressFamily.InterNetwork
            orderby properties.GatewayAddresses.Count > 0 descending
            select new UriBuilder(server) { Host = $"{address.Address}" }.Uri;
        return [.. found.DefaultIfEmpty(new UriBuilder(server) { Host = Dns.GetHostName() }.Uri)];
    }
}
