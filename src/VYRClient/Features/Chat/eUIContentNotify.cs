namespace VYRClient;

/// <summary>Subjects of chat lines, in the order of their rows in the chat option table.</summary>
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
