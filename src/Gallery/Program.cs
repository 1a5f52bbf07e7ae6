using Rosette.Desktop;
using Rosette.Gallery;

string[] first = ["Emerald", "Silver", "Crimson", "Thunder", "Golden"];
string[] last = ["Gale", "Arrow", "Comet", "Lily", "Rocket"];
App app = new();
app.Load(() => new StableScreen(Enumerable.Range(0, 25).Select(i => new SampleHorse($"{first[i % 5]} {last[i / 5]}", 1 + i * 4, (1 + i) * 100))));
GameWindow? window = null;
window = new(app) { Drawn = n => { if (n == 60) { window!.Save("/tmp/r/stable.png"); window.Exit(); } } };
window.Run();
