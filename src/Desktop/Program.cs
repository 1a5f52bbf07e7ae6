using Rosette.Client;
using Rosette.Desktop;

App app = new();
using GameWindow window = new(app);
window.Run();
