using Morvale.UI;

/// The tab of patients. A light jumps to the one who was touched, and then he opens.
public sealed class UILayerMainContentCharacters : TQMainContentWithPlayerCharacter
{
    /// Seconds, and degrees to either side.
    const float TurnTime = 0.15f, JumpTime = 0.2f, Pause = 0.25f, MostTurn = 40;

    public SceneObject lightCombo;

    Sequence? seq;

    public override void Show()
    {
        base.Show();
        _owner?.mainSceneEvent.requiredVisitCharacterList = false;
        TQMainScene.ReportView("character");
    }

    public override void Hide()
    {
        StopLight();
        base.Hide();
    }

    public override void OnSelectCharacter(MVListBase<object> list, MVListItemBase<object>? row)
    {
        if (row is not UICharacterItem item) return;
        StopLight();
        var place = item.container.WorldPosition - lightCombo.WorldPosition + lightCombo.Position;
        seq = App.Tweens.Sequence(lightCombo);
        seq.Append(App.Tweens.Rotate(lightCombo, MostTurn * (2 * System.Random.Shared.NextSingle() - 1), TurnTime));
        seq.Join(App.Tweens.Move(lightCombo, place, JumpTime)).Wait(Pause).Call(() =>
        {
            seq = null;
            base.OnSelectCharacter(list, row);
        });
    }

    void StopLight()
    {
        seq?.Stop();
        seq = null;
    }
}
