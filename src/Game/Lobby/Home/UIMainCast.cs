/// Who stands in the lobby's ward: the chosen patient in front, others whom the player has, and who comes tonight.
public sealed class UIMainCast : Component
{
    /// Seconds between two greetings.
    const float Least = 3.5f, Most = 7;

    public CanvasActor hero;
    public CanvasActor[] friends = [];
    public CanvasActor monster;

    /// The chosen patient's face beside the player's name.
    public MVSpriteAtlasImageRenderer? portrait;

    /// Shown where the player has too few patients.
    public int[] usualFriends = [];

    int shownHero = -1, shownNight = -1;
    double nextWave;

    protected override void Shown() => nextWave = App.Clock.Real + 1;

    protected override void Frame()
    {
        var player = TQRootV2.Instance.player;
        if (player.characters.SelectedCharacter is { } chosen && chosen.characterId != shownHero) ShowPatients(player, shownHero = chosen.characterId);
        if (player.currentCampaign.maxCampaignId != shownNight) ShowMonster(shownNight = player.currentCampaign.maxCampaignId);
        if (App.Clock.Real >= nextWave) Greet();
    }

    /// Whoever is touched waves back.
    public void OnTouchHero() => Greet();

    void Greet()
    {
        nextWave = App.Clock.Real + Least + (Most - Least) * System.Random.Shared.NextDouble();
        hero.animator.Trigger("greet");
    }

    void ShowPatients(TQPlayer player, int heroId)
    {
        hero.Show(heroId);
        portrait?.SpriteName = CharacterDataManager.Instance.FindObject(heroId).thumbName;
        int next = 0;
        foreach (var other in player.characters.GetAllItems())
            if (other.characterId != heroId && next < friends.Length) friends[next++].Show(other.characterId);
        foreach (int usual in usualFriends)
            if (usual != heroId && next < friends.Length && player.characters.GetCharacter(usual) == null) friends[next++].Show(usual);
    }

    void ShowMonster(int won)
    {
        var nights = CampaignDataManager.Instance;
        if (nights.ContainsObject(won + 1)) monster.Show(nights.FindObject(won + 1).mainBossId);
    }
}
