using VYRShareLib;

namespace VYRClient;

public partial class ZoneCharacterControl
{
    /// <summary>Initializes the player's character with the stats from its growth, skills, equipment, pets, runes and collections.</summary>
    void SpawnInitCharacterAiPC(Character c, bool isRespawn)
    {
        var growth = new Stat();
        AccountInfo.Instance.GetAddedStatbyStatGrow(ref growth);
        charAi.Init(c, isRespawn, AccountInfo.Instance.GetCurrentCharaceter()?.exp ?? 0, SkillManager.instance.GetPassiveSkill(),
            InventoryManager.instance.GetEquipedItemStat(), growth, PetManager.instance.GetCurrentAwakenStatus(), StatRuneManager.instance.GetTotalStat(),
            CollectionManager.instance.GetCurrentCollectingStatus(), hasEvents: true);
    }
}
