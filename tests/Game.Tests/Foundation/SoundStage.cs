using ZP.Game.Common;

namespace Game.Tests;

/// The game's sound service, with clips of one second that nobody built.
sealed class SoundStage : IDisposable
{
    public Screen Screen { get; } = new();
    public SoundManager Sound { get; }

    public SoundStage()
    {
        foreach (string name in Names<BGMType>().Concat(Names<AmbientType>()).Concat(Names<UIEffectType>()).Concat(Names<InGameSFX>()))
            Screen.App.Sounds.Add(new(name, BusKind.Effects, Sounds.Rate));
        Sound = Start();
    }

    /// What sounds, the oldest first.
    public string Heard => string.Join(" ", Screen.App.Sounds.Playing.Where(voice => voice.IsPlaying && !voice.Mute).Select(voice => voice.Clip.Name));

    public SoundManager Start()
    {
        var sound = Screen.App.Prefabs.Load("SoundManager").Clone().Get<SoundManager>();
        sound.Initialization();
        return sound;
    }

    public void Dispose() => Screen.Dispose();

    public static IEnumerable<string> Names<T>() where T : struct, Enum => Enum.GetNames<T>().Where(name => name is not ("NONE" or "NONE2"));
}
