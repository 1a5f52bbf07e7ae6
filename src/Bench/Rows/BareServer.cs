using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;

namespace Rosette.Bench;

/// <summary>The game server's web server with nothing of the game behind it, as a baseline.</summary>
internal static class BareServer
{
    /// <summary>Starts one on a free loopback port and returns its address. It runs until the process ends.</summary>
    public static Uri Start(Action<WebApplication> configure)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        WebApplication web = builder.Build();
        configure(web);
        web.StartAsync().Wait();
        return new(web.Urls.First());
    }
}
