using Engine;
using Engine.Desktop;

namespace Dev;

/// Takes pictures of a game that is not drawn otherwise, whoever moves its frames.
sealed class Photographer : Component
{
    /// Frames until letters and pictures are there.
    const int Developing = 4;

    public OffScreen Card { get; set; } = null!;
    public string Folder { get; set; } = "";

    string? name;
    int left;

    /// The last picture is not there yet.
    public bool IsBusy => name != null;

    public static Photographer Come(OffScreen card, string folder)
    {
        Directory.CreateDirectory(folder);
        var one = new SceneObject("photographer");
        one.KeepAcrossScenes();
        return one.Add<Photographer>(it => (it.Card, it.Folder) = (card, folder));
    }

    /// Some frames later.
    public void Take(string what)
    {
        (name, left) = (string.Concat(what.Select(static letter => char.IsLetterOrDigit(letter) ? letter : '_')), Developing);
        Card.Graphics.Blind = false;
    }

    protected override void Frame()
    {
        if (name == null || left-- > 0) return;
        using (var to = File.Create(Path.Combine(Folder, name + ".png"))) Png.Write(to, Card.Graphics.Width, Card.Graphics.Height, Card.Graphics.Read());
        (name, Card.Graphics.Blind) = (null, true);
    }
}
