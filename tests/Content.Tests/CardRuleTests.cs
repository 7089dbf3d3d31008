/*
 * Fills a workshop with card tables in one test and stage tables in the other, builds it and has
 * Expect compare the table faults. Rows begin with a constant for the columns they are not about;
 * a key given again later replaces it, as missionGoalValue=0 does in the first round. Tables that
 * rows refer to but the test does not write, such as COST and TOWER, bring no fault here.
 */
namespace Content.Tests;

/// One fault of each kind that would stop a card, a skill, a night or a call, or never let it stop.
public sealed class CardRuleTests : IDisposable
{
    const string Skill = "targetTowerCategory=ALL trigger=NONE triggerTarget=NONE targetTowerId=-1 locNotice=N/A ";
    const string Level = "activeSkillId=N/A buffIds=N/A specialBuffIds=N/A freeUpgradeCateogry=NONE moduleEffectType=NONE locIngameExpParams=N/A ";
    const string Night = "mapStyle=STYLE_100 mapFileName=ward enemyBuffIds=N/A enemyIds=N/A ";
    const string Round = "id=11 missionType=KILL missionTarget=-1 missionGoalValue=1 missionEnemyBuffIds=N/A missionRewards=N/A spawnEnemyIds=2001 ";

    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EachFaultOfSkillsAndCardsIsNamed()
    {
        shop.Rows("BUFF", "id=7 gameEffectType=NONE buffType=PERCENT buffTarget=ALL duplicate=False");
        // Each of the first nine rows breaks one rule. The last two are the sound forms: PAY_BACK
        // only for doors, and ADD_ABNORMAL with ATTACK_FINISHED and a tower.
        shop.Rows("SPECIAL_SKILL", Skill + "id=1", Skill + "id=2 expandBuildCount=1", Skill + "id=3 trigger=ATTACK triggerTarget=DAMAGE_ALL", Skill + "id=4 trigger=BUILD triggerTarget=GOLD",
            Skill + "id=5 trigger=DIE triggerTarget=PAY_BACK", Skill + "id=6 trigger=ATTACK triggerTarget=ADD_ABNORMAL targetTowerId=1200", Skill + "id=7 trigger=BUILD triggerTarget=BUFF_ALL triggerValue=7",
            Skill + "id=8 trigger=ENEMY_DEAD triggerTarget=BUFF triggerValue=8", Skill + "id=9 trigger=ENEMY_DEAD triggerTarget=GOLD targetTowerCategory=NONE",
            Skill + "id=10 trigger=DIE triggerTarget=PAY_BACK targetTowerCategory=DOOR", Skill + "id=11 trigger=ATTACK_FINISHED triggerTarget=ADD_ABNORMAL targetTowerId=1200");
        // Neither has a useCount; Repair may go without, Impulse may not.
        shop.Rows("ACTIVE_SKILL", "id=gas skillType=Impulse", "id=plaster skillType=Repair");
        shop.Rows("SKILL_CARD", "id=1 tier=1", "id=2 tier=2", "id=3 tier=1");
        // Card 3 jumps from level 1 to 3. That brings three faults: here, at the card, whose tier
        // ends with level 2, and at the character who wants level 2 of it.
        shop.Rows("SKILL_CARD_LEVEL", Level + "id=1 level=1", Level + "id=1 level=2", Level + "id=3 level=1", Level + "id=3 level=3");
        // A total is the one above plus the row's own count: 1 + 4 = 5, where 4 is written, then 4
        // + 0 = 4, where 5 is written. The middle row also has a count but no cost.
        shop.Rows("SKILL_CARD_TIER", "tier=1 nextCostId=1 nextReqCardCount=1 totalNextReqCardCount=1", "tier=1 lv=1 nextReqCardCount=4 totalNextReqCardCount=4", "tier=1 lv=2 totalNextReqCardCount=5");
        shop.Rows("CHARACTER_SKILL", "characterId=1000 level=1 skillCardId=1", "characterId=1000 level=2 skillCardId=3");
        shop.Rows("ITEM", "id=1001 itemType=1100 itemTypeValue=1");
        // Item 1001 stands for card 1, so the pack holds only tier 1.
        shop.Rows("SKILL_CARD_PACK", "id=1 slot=1 cardItemId=1001 prob=1");
        shop.Rows("SKILL_CARD_BOX", "id=1 cardPackId=1");
        // Tier 2 has a prob but the pack has no card of it; tier 3 has no prob and so needs none.
        shop.Rows("SKILL_CARD_BOX_TIER", "id=1 tier=1 prob=9", "id=1 tier=2 prob=1", "id=1 tier=3");
        Expect(
            "ACTIVE_SKILL.tsv:2  useCount: only Repair can be used without a count",
            "CHARACTER_SKILL.tsv:3  skillCardId: card 3 has no level 2",
            "SKILL_CARD.tsv:3  tier: there is no tier 2",
            "SKILL_CARD.tsv:4  its tier ends with level 2, which it does not have",
            "SKILL_CARD_BOX_TIER.tsv:3  tier: pack 1 has no card of tier 2",
            "SKILL_CARD_LEVEL.tsv:5  3 3 stands where 2 must be",
            "SKILL_CARD_TIER.tsv:3  nextReqCardCount, nextCostId: the next level needs both, the last level neither",
            "SKILL_CARD_TIER.tsv:3  totalNextReqCardCount: these are 5",
            "SKILL_CARD_TIER.tsv:4  totalNextReqCardCount: these are 4",
            "SPECIAL_SKILL.tsv:10  targetTowerCategory: NONE leaves out every tower",
            "SPECIAL_SKILL.tsv:2  trigger: without one, the skill never acts",
            "SPECIAL_SKILL.tsv:3  targetTowerId: more of which tower?",
            "SPECIAL_SKILL.tsv:4  triggerTarget: each hit would cause more hits without end",
            "SPECIAL_SKILL.tsv:5  triggerTarget: whoever builds and sells would get rich without end",
            "SPECIAL_SKILL.tsv:6  triggerTarget: what is sold would be paid twice",
            "SPECIAL_SKILL.tsv:7  trigger, targetTowerId: it needs ATTACK_FINISHED and the tower that hits",
            "SPECIAL_SKILL.tsv:8  targetTowerId: which tower gives the buff?",
            "SPECIAL_SKILL.tsv:9  triggerValue: BUFF has no row '8'");
    }

    [Fact]
    public void EachFaultOfStagesIsNamed()
    {
        // An empty map is enough: the rules here ask whether it exists, and Expect leaves out
        // faults outside tables/.
        shop.Write("maps/ward.txt", "");
        // 1 wants two allies but names one character; 2 has the times 5 and 3, which neither begin
        // at 0 nor rise; 4 stands where 3 must be and names a map that is not there.
        shop.Rows("CAMPAIGN", Night + "id=1 allyCount=2 allyAITypes=0|1 allyCharacterIds=1001", Night + "id=2 enemyIds=2001|2002 enemySpawnTimes=5|3 enemySpawnCounts=1|1", Night + "id=4 mapFileName=attic");
        // Stage 2 lies in both chapters, 4 in neither, and the second chapter ends at 3, which
        // does not exist.
        shop.Rows("CAMPAIGN_PART", "partId=1 chapterId=1 startCampaignId=1 endCampaignId=2", "partId=1 chapterId=2 startCampaignId=2 endCampaignId=3");
        shop.Rows("CHALLENGE", "id=1 level=1 battleCategory=KILL mapFileName=ward enemyBuffIds=N/A");
        // The first round wants 0 kills, the third wants 2003 although only 2001 comes, and the
        // fourth skips waveId 3 and has a minimum of 2 above a maximum of 0.
        shop.Rows("CHALLENGE_MISSION", Round + "missionGoalValue=0", Round + "waveId=1 missionType=BUILD missionTarget=1200", Round + "waveId=2 missionTarget=2003", Round + "waveId=4 spawnEnemyMinCount=2",
            Round + "waveId=5 missionType=COLLECT");
        shop.Rows("MULTIPLAY", "id=1 mapFileName=ward practiceHide=False playType=NORMAL enemyBuffIds=N/A enemyBasicSpawnIds=1 enemyBasicSpawnTimes=1 enemyBasicSpawnCounts=1 enemyRndPool=1 enemyRndSpawnCountMin=1");
        Expect(
            "CAMPAIGN.tsv:2  allyCount: more allies than the lists have",
            "CAMPAIGN.tsv:3  enemySpawnTimes: the battle begins with the first monster, at 0",
            "CAMPAIGN.tsv:3  enemySpawnTimes: who comes earlier must stand earlier",
            "CAMPAIGN.tsv:3  id: 2 chapters have it",
            "CAMPAIGN.tsv:4  4 stands where 3 must be",
            "CAMPAIGN.tsv:4  id: 0 chapters have it",
            "CAMPAIGN.tsv:4  mapFileName: there is no map 'attic'",
            "CAMPAIGN_PART.tsv:3  endCampaignId: CAMPAIGN has no row '3'",
            "CHALLENGE.tsv:2  playTimeSec: its rounds have the time, so it must be -1",
            "CHALLENGE_MISSION.tsv:2  missionGoalValue: it is over before it begins",
            "CHALLENGE_MISSION.tsv:3  missionType: who did it before is stuck here",
            "CHALLENGE_MISSION.tsv:4  missionTarget: 2003 never comes",
            "CHALLENGE_MISSION.tsv:5  11 4 stands where 3 must be",
            "CHALLENGE_MISSION.tsv:5  spawnEnemyMinCount: above the maximum",
            "CHALLENGE_MISSION.tsv:6  missionType: nothing counts what is collected",
            "MULTIPLAY.tsv:2  enemyRndSpawnCountMin: above the maximum");
    }

    /// <summary>
    /// Order and count must match too, so a table fault that nobody listed fails the test.
    /// </summary>
    void Expect(params string[] faults) =>
        Assert.Equal(faults, shop.Build().Where(fault => fault.StartsWith("tables/")).Select(fault => fault["tables/".Length..]));
}
