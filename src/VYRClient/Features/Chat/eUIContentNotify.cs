namespace VYRClient;

/// <summary>Subjects of chat lines. For some of them, the chat option table defines where the lines are shown.</summary>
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
