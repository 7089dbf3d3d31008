using Engine;

using var app = new Engine.App();
app.Frame(1 / 60.0);
