/// Keeps the tile whose menu is open in sight.
public sealed partial class MainProcessUI
{
    /// Units below the upper edge that the head-up display takes, and around the tile that stay free.
    const float Head = 190, Around = 70;

    /// Part of what is left that a second closes, many times over.
    const float Speed = 12;

    float risen;

    /// The camera outlasts the battle: who leaves with an open menu must not take its rise into the next one.
    protected override void Hidden()
    {
        risen = 0;
        App.Only<TQCameraManager>()?.BattleCamera?.Covered = 0;
    }

    /// The picture rises as far as the open menu's sheet asks, and no further.
    void Rise(float time)
    {
        if (TQCameraManager.Instance.BattleCamera is not { } camera) return;
        float wanted = 0;
        foreach (var menu in mainUIDictionary.Values)
            if (menu is BattleUIOnMainProcessUI { IsShowed: true, sheet.Box: { } sheet } && selectedNode != null) wanted = Wanted(camera, sheet.Size.Y);
        if (risen == wanted) return;
        risen += (wanted - risen) * MathF.Min(1, Speed * time);
        if (MathF.Abs(risen - wanted) < 0.5f) risen = wanted;
        camera.Covered = 2 * risen;
    }

    /// Units, from where the tile lies without any rise.
    float Wanted(WorldCamera camera, float sheet)
    {
        var place = Battle.WorldOf(selectedNode!.coordinate);
        var screen = Canvas.Of(Object)!.Fitting;
        float high = screen.ToUnits(camera.ToScreen(new(place.X, place.Y))).Y - risen;
        return Math.Clamp(sheet + Around - high, 0, MathF.Max(0, screen.Size.Y - Head - Around - high));
    }
}
