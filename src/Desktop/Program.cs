using Rosette.Client;
using Rosette.Desktop;
using Rosette.Engine;

App app = new(Storage.OfProfile("Rosette"));
using GameWindow window = new(app);
window.Run();
