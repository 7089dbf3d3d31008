using Engine.Desktop;

return Window.Show("Morvale: Strict Bed Rest", new Engine.Host(), app =>
{
    app.Logged = (level, text) => Console.WriteLine(text);
});
