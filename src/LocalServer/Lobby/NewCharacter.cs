using VYRShareLib;

namespace LocalServer;

/// <summary>What a new character starts with. Where a slot is empty, a class is shown in what its row names.</summary>
static class NewCharacter
{
    /// <summary>Ids of characters are the account's number followed by the character's.</summary>
    public const long IdsPerAccount = 100_000;

    const short FirstLevel = 1;

    /// <summary>Whether it is a player class that a character can begin as. Awakened ones come later in life.</summary>
    public static bool Exists(int characterId) =>
        ServerTables.All.GetCharacterStatData(characterId) is { Type: eCharacterStatType.User, User: null or { baseClassType: eCharacterClassType.None } };

    /// <summary>The character that an awakened one has come from; any other is its own.</summary>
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

    /// <summary>New items, each in its slot.</summary>
    public static List<Item> Worn(Account account, IEnumerable<int> itemIds) => [.. itemIds.Select(itemId => new Item
    {
        mId = account.NewItemId(),
        itemId = itemId,
        count = 1,
        slotType = (byte)eInventoryType.Equip,
        equipSlot = (short)ServerTables.All.GetItemData(itemId)!.equipSlot,
    })];
}
