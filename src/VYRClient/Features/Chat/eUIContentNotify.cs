namespace VYRClient;

/// <summary>Subjects of the chat lines that the client itself creates. The chat option table defines where each subject is shown.</summary>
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
