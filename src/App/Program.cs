using Engine.Desktop;

return Window.Show("Morvale: Strict Bed Rest", new Engine.Host(), app =>
{
    Console.WriteLine($"{app.Host.Graphics!.Width}");
});
