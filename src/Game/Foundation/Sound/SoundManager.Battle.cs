using Morvale.ObjectPooling;

namespace ZP.Game.Common;

/// Sounds that have a place in the battle. Their players are used again.
public sealed partial class SoundManager
{
    const int PlayersAhead = 5;

    public SoundPlayer sfxPlayerPrefab;
    public SceneObject objectPoolTransform;

    readonly List<SoundPlayer> activatedPlayers = [], deactivatedPlayers = [];
    readonly Action<SoundPlayer> ended;
    MVGameObjectPool sfxObjectPool = null!;

    public SoundManager() => ended = deactivatedPlayers.Add;

    /// None where it is not heard. With it a looping sound can be stopped or bounded. Simultaneous: most copies of one clip at a time.
    public SoundPlayer? PlayBattleSFX(InGameSFX gameSFX, Vector3 worldPos, bool isLoop = false, bool autoPlay = true, int simultaneousCount = -1)
    {
        if (gameSFX == InGameSFX.NONE || MuteSFX || GetAudioSource(gameSFX) is not { } clip) return null;
        if (simultaneousCount > 0 && CountOf(clip) >= simultaneousCount) return null;
        var player = GetSoundPlayer(clip, isLoop, autoPlay: false);
        // Placed before it starts, or its first moment would come from somewhere else.
        player.Object.WorldPosition = worldPos with { Z = TQCameraManager.Instance?.BattleCamera?.Object.WorldPosition.Z ?? 0 };
        if (autoPlay) player.Play();
        return player;
    }

    public SoundClip? GetAudioSource(InGameSFX type) => inGameSfxDictionary.GetValueOrDefault(type);

    /// It returns to the pool by itself: one that is not started in the same frame does so at once.
    public SoundPlayer GetSoundPlayer(SoundClip clip, bool isLoop, bool autoPlay)
    {
        var player = sfxObjectPool.Pop().Get<SoundPlayer>();
        activatedPlayers.Add(player);
        player.SetMute(MuteSFX);
        player.Initialization(clip, isLoop, ended, autoPlay);
        return player;
    }

    void InitializeBattle()
    {
        sfxObjectPool = new(sfxPlayerPrefab.Object, PlayersAhead, objectPoolTransform, isPrefabSample: true);
        activatedPlayers.Clear();
        deactivatedPlayers.Clear();
    }

    void UpdateBattle(float time)
    {
        foreach (var player in activatedPlayers) player.OnUpdate(time);
        if (deactivatedPlayers.Count == 0) return;
        activatedPlayers.RemoveAll(static player => player.AudioSource.clip == null);
        foreach (var player in deactivatedPlayers) sfxObjectPool.Push(player.Object);
        deactivatedPlayers.Clear();
    }

    int CountOf(SoundClip clip)
    {
        int count = 0;
        foreach (var player in activatedPlayers)
            if (player.AudioSource.clip == clip) count++;
        return count;
    }
}
