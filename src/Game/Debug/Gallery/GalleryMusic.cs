using ZP.Game.Common;

namespace Morvale.Debugging;

/// The ward's march: drums join while somebody knocks, and all the rest in the last minute.
public sealed class GalleryMusic : Component
{
    const float FadeTime = 1.5f;

    public GalleryWard ward;

    (bool Knocking, bool Late)? now;

    protected override void Frame()
    {
        if (SoundManager.Instance is not { } sound) return;
        var next = (Knocking: IsAnyAtDoor(), Late: App.Only<Gallery>() is { TimeLeft: < 60 });
        if (next == now) return;
        now = next;
        // Both are one piece with other layers up, so the change does not begin anew.
        sound.PlayBGM(next.Late ? BGMType.Ashmoor_Critical_Bgm : BGMType.Battle_BGM1);
        if (!next.Late) sound.BgmPlayer.AudioSource.Voice?.FadeLayer("pulse", next.Knocking ? 1 : 0, FadeTime);
    }

    bool IsAnyAtDoor()
    {
        foreach (var monster in ward.Monsters)
            if (monster.IsAtDoor) return true;
        return false;
    }
}
