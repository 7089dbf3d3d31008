/*
 * Fills a workshop with battle tables that break many rules at once, builds it and compares the
 * whole list of table faults with the expected one. The constants fill the columns a row is not
 * about, and the row then adds what it changes. Some rows are sound and show that a rule does not
 * hit too much. As the list must match exactly, a changed row or rule may also move other entries.
 */
namespace Content.Tests;

/// One fault of each kind that would stop a tower, a monster or a bot.
public sealed class BattleRuleTests : IDisposable
{
    /// <summary>
    /// A key given twice takes its last value: level=1 here becomes 0 where a row adds level=0.
    /// Numbers that are named nowhere count as 0.
    /// </summary>
    const string Tower = "displayCardDetail=N bulletMoveType=NONE locExplainParam=N/A hitSFX=NONE brokenSFX=NONE selectSFX=NONE effectType=NONE hp=1 level=1 nextTowerId=-1 reqTowerId=-1 buffId=-1 menuGroup=-1 ";
    const string Unit = "charSize=M characterAttackType=NORMAL bulletMoveType=NONE activeSkillIds=N/A enemyAiType=NORMAL basicLevel=1 ";
    const string Level = "hp=200 mov=1 acc=1 atk=1 atkSpd=1 atkRange=1 ";
    const string Bot = "specialTowerPriority=N/A upgradePriority=N/A buildPriority=N/A buildCount=N/A emergencyDoorUpgrade=False sleep=1 behaviorDelay=3 ";
    const string Buff = "gameEffectType=NONE buffType=PERCENT buffTarget=ALL duplicate=False ";

    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EachFaultOfTheBattleIsNamed()
    {
        // HELLO is plain text, NEEDS shows a drawing and THREE only a figure, for the alerts
        // below. pip and door exist, but pip_b, pip_c and door_open do not.
        shop.Write("texts/a.tsv", "key\ten\tko\nHELLO\tHello\t안녕\nNEEDS\t[ENCODED]|pip|A door\t[ENCODED]|pip|문\nTHREE\t3\t3\n").Draw("ui/pip", "viewBox=\"0 0 9 9\"", "").Draw("ui/door", "viewBox=\"0 0 9 9\"", "");
        // The prefab exists but has no extraObject, which the thief in CHARACTER needs.
        shop.Write("prefabs/Units/pip.xml", "<thing/>");
        shop.Rows("TOWER", Tower + "id=1000 towerType=DOOR level=0 maxbuildcount=-1 nextTowerId=1001 towerResource=door", Tower + "id=1001 towerType=DOOR level=2",
            Tower + "id=1200 towerType=ATTACK level=2 hp=0 atkSpd=1 acc=1 nextTowerId=1100 maxbuildcount=1", Tower + "id=1100 towerType=ATTACK level=3 atkSpd=1 atkRange=1 acc=1 nextTowerId=1101",
            Tower + "id=1101 towerType=ATTACK bulletMoveType=BULLET_FACE_TARGET level=4 atkSpd=1 atkRange=1 acc=1 originTowerId=5", Tower + "id=1505 towerType=SKILL buffId=1 menuGroup=0", Tower + "id=3001 towerType=NONE maxbuildcount=1 nextTowerId=0",
            Tower + "id=1700 towerType=BARRICATE nextTowerId=1701 effectValue=1", Tower + "id=1701 towerType=BARRICATE level=2 effectValue=2");
        // Table 1 jumps from level 1 to 3, so it has 2 rows; table 2 has neither health nor range.
        shop.Rows("ENEMY_LEVEL", Level + "id=1 level=1 pocketGold=5", Level + "id=1 level=3", Level + "id=2 level=1 atkRange=0 hp=0");
        // 1000 is the patient, whose 200 health outlasts a broken bed. 2001 names a level table
        // and a prefab that are not there, 2002 starts at level 4 of 2, 2003 is a thief with 5
        // gold, and 2004 has a minimum of 1 above a maximum of 0.
        shop.Rows("CHARACTER", Unit + "id=1000 acquireType=2 levelTableId=1 thumbName=pip", Unit + "id=2001 levelTableId=3 prefabName=nobody", Unit + "id=2002 levelTableId=1 enemyAiType=NONE basicLevel=4",
            Unit + "id=2003 levelTableId=1 enemyAiType=HIT_AND_RUN prefabName=pip", Unit + "id=2004 levelTableId=2 runHPRateMin=1 bulletMoveType=BULLET_FACE_TARGET");
        shop.Rows("ENEMY_ACTIVE_SKILL", "id=1 skillType=Surgery targetCategory=ALL");
        shop.Rows("AI_PLAYER", Bot + "id=0 sleep=0 behaviorDelay=0", Bot + "id=1 buildPriority=ATTACK|PHARMACY", Bot + "id=3 specialTowerPriority=ToolKit");
        shop.Rows("BUFF", Buff + "id=1 buffBuildDiscount=0.1");
        shop.Rows("BUFF_BOX", "id=1 boxType=RANDOM");
        // Only the first and third alerts are wrong: type 5 wants a drawing and type 3 only
        // figures, as NEEDS and THREE have them.
        shop.Rows("BATTLE_ALERT", "battleMode=1 no=1 messageType=5 locMessage=HELLO", "battleMode=1 no=2 messageType=5 locMessage=NEEDS", "battleMode=1 no=3 messageType=3 locMessage=HELLO",
            "battleMode=1 no=4 messageType=3 locMessage=THREE", "battleMode=1 no=5 messageType=6 locMessage=HELLO");
        // fixCount must go up from 0 for the same tower and add-on, so 2 after 0 leaves out 1.
        shop.Rows("TOWER_ADDON", "towerType=DOOR addOnType=REVIVE", "towerType=DOOR addOnType=REVIVE fixCount=2");

        // Order and count must match too; faults outside tables/ are left out.
        Assert.Equal(
        [
            "AI_PLAYER.tsv:1  there is no bot 2",
            "AI_PLAYER.tsv:2  behaviorDelay: it needs a pause",
            "AI_PLAYER.tsv:2  sleep, build, upgrade: the bot's bag is empty",
            "AI_PLAYER.tsv:3  buildCount: how many of ATTACK?",
            "AI_PLAYER.tsv:3  buildCount: how many of PHARMACY?",
            "AI_PLAYER.tsv:3  buildPriority: there is no PHARMACY",
            "AI_PLAYER.tsv:4  specialTowerPriority: bots cannot build ToolKit",
            "BATTLE_ALERT.tsv:2  messageType: BATTLE_REQUIRE_TOWER shows a drawing and what belongs to it, and nothing of a plain text",
            "BATTLE_ALERT.tsv:4  messageType: COUNT_DOWN shows only figures",
            "BUFF.tsv:2  buffBuildDiscount, buffUpgradeDiscount: only numbers below 0 make it cheaper",
            "BUFF_BOX.tsv:2  buffBoxItemIds: the box is empty",
            "CHARACTER.tsv:2  levelTableId: a broken bed takes 100 health, which a patient must not survive",
            "CHARACTER.tsv:2  thumbName: there is no drawing 'pip_b'",
            "CHARACTER.tsv:2  thumbName: there is no drawing 'pip_c'",
            "CHARACTER.tsv:3  levelTableId: ENEMY_LEVEL has no row '3'",
            "CHARACTER.tsv:3  prefabName: there is no prefabs/Units/nobody.xml",
            "CHARACTER.tsv:4  basicLevel: there are levels 1 to 2",
            "CHARACTER.tsv:4  enemyAiType: this monster would not move",
            "CHARACTER.tsv:5  levelTableId: a thief who brings gold runs home at once, so pocketGold must be 0",
            "CHARACTER.tsv:5  prefabName: a thief needs an object 'extraObject', or nobody sees that it carries gold",
            "CHARACTER.tsv:6  bulletMoveType: a bullet flies straight or in a curve; with both it stays where it is",
            "CHARACTER.tsv:6  levelTableId: a monster needs atk, atkSpd and an atkRange of 1 or more",
            "CHARACTER.tsv:6  runHPRateMin, targetChangeRateMin: above the maximum",
            "ENEMY_ACTIVE_SKILL.tsv:2  targetCategory: nothing may take a bed from under its sleeper",
            "ENEMY_LEVEL.tsv:3  level: 2 must stand here",
            "ENEMY_LEVEL.tsv:4  hp, mov, acc: a unit needs all three",
            "TOWER.tsv:2  nextTowerId: 1001 has level 2 after 0",
            "TOWER.tsv:2  towerResource: there is no drawing 'door_open'",
            "TOWER.tsv:3  maxbuildcount: a door needs -1, or bots never mend it and do nothing else",
            "TOWER.tsv:4  atkSpd, atkRange, acc: a turret needs all three to hit anything",
            "TOWER.tsv:4  hp: a tower without health does nothing",
            "TOWER.tsv:4  level: bots build the first row of the category, so it must be step 1",
            "TOWER.tsv:4  nextTowerId: ids must rise, but 1100 comes after 1200",
            "TOWER.tsv:5  nextTowerId: 1101 belongs to another line",
            "TOWER.tsv:6  bulletMoveType: a bullet flies straight or in a curve; with both it stays where it is",
            "TOWER.tsv:6  originTowerId: TOWER has no row '5'",
            "TOWER.tsv:7  buffId: it would also slow its owner's turrets, so it must be -1",
            "TOWER.tsv:7  costGold: it can be built for nothing",
            "TOWER.tsv:7  maxbuildcount: the build menu leaves this out",
            "TOWER.tsv:8  maxbuildcount: bots would build this",
            "TOWER.tsv:8  nextTowerId: the last step has -1",
            "TOWER.tsv:9  nextTowerId: 1701 promises another effect, but a gadget keeps that of its first step",
            "TOWER_ADDON.tsv:3  fixCount: 1 must stand here"
        ], shop.Build().Where(fault => fault.StartsWith("tables/")).Select(fault => fault["tables/".Length..]));
    }
}
