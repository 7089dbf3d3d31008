public partial class TQServerApiGame
{
    /// What a battle tells of the player's own play. Written in this order.
    public class CampaignRecord
    {
        /// 0 lost, 1 held out, 2 beat them all before time.
        public int victoryType;
        public int bossKillCount, doorLevel = 1;
        public bool isDoorBroken;
        public int bedLevel, attackLevel, pharmacyLevel, produceLevel, removeTowerCount, buildTowerTypeCount, supplyCount;

        /// The most that one tower earned at once.
        public int earnBedMaxGold, earnAtmMaxGold, earnIVMaxGold, earnMaxEnergy;
        public int startGold, startEnergy;

        /// The most that a bed and a pharmacy could earn, with and without their levels' boosts.
        public int statBed, statPh, dataBed, dataPh;
        public float bedBuff, phBuff;

        /// Which ended the night. Only for this run: it is neither stored nor sent.
        public bool isGeneratorLost { get; set; }

        /// The same: monsters got to those who slept at the end of their way.
        public bool isShelterLost { get; set; }
    }

    public sealed class ChallengeRecord : CampaignRecord
    {
        public int missionRewardCnt;

        /// -1: the player wanted none.
        public List<int> selectedMissionRewardIds = [];
    }
}
