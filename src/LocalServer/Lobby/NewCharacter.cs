using VYRShareLib;

namespace LocalServer;

/// <summary>Creates characters and their first equipment.</summary>
static class NewCharacter
{
    /// <summary>A character's id is its account's id times this factor, plus the character's number within the account.</summary>
    public const long IdsPerAccount = 100_000;

    const short FirstLevel = 1;

    /// <summary>Whether a new character may have this class. Awakened classes are reached only in play.</summary>
    public static bool Exists(int characterId) =>
        ServerTables.All.GetCharacterStatData(characterId) is { Type: eCharacterStatType.User, User: null or { baseClassType: eCharacterClassType.None } };

    /// <summary>Returns the base class's character id for an awakened character, and the same id for any other.</summary>
    public static int OriginOf(int characterId)
    {
        var type = ServerTables.All.GetCharacterStatData(characterId)!.GetBaseClassType();
        return Enumerable.Range(1, characterId).First(id => Exists(id) && ServerTables.All.GetCharacterStatData(id)!.GetBaseClassType() == type);
    }

    public static SavedCharacter Make(int characterId)
    {
        var type = ServerTables.All.GetCharacterStatData(characterId)!.Base!.characterClass;
        return new SavedCharacter
        {
            Info =
            {
                characterId = characterId, equipView = (short)(eEquipVisibilityFlag.Helm | eEquipVisibilityFlag.Costume),
                curHP = ServerTables.All.GetPCStatData(FirstLevel, type).HP,
            },
        };
    }

    /// <summary>Creates an item for each id, already marked as equipped in its slot.</summary>
    public static List<Item> Worn(Account account, IEnumerable<int> itemIds) => [.. itemIds.Select(itemId => new Item
    {
        mId = account.NewItemId(),
        itemId = itemId,
        count = 1,
        slotType = (byte)eInventoryType.Equip,
        equipSlot = (short)ServerTables.All.GetItemData(itemId)!.equipSlot,
    })];
}
