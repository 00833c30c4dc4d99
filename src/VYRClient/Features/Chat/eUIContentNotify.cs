namespace VYRClient;

/// <summary>Subjects of the client's own lines. The chat option table defines where each shows.</summary>
public enum eUIContentNotify
{
    QuestFail, QuestGain, QuestProgress, QuestSuccess,
    ItemUse, ItemObtain, ItemEnchant, ItemOption, ItemPackage, ItemDrop,
    PetUpgrade, PetMix, PetAdd,
    FountainCoinThrow, FountainGold, FountainItem, FountainBuff, FountainMaxGrade,
    FriendSuccess, FriendFail, FriendRequest,
    ShardEvolution, ManorNotify, Craft, CraftGreat, Ridicule,
    MAX,
}
