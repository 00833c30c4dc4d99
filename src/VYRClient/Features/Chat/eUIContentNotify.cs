namespace VYRClient;

/// <summary>What a line of the client is about. The chat option table says for each where it shows.</summary>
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
