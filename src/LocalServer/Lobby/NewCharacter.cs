namespace LocalServer;

/// <summary>What a new character starts with.</summary>
static class NewCharacter
{
    /// <summary>Ids of characters are the account's number followed by the character's.</summary>
    public const long IdsPerAccount = 100_000;

    const int Classes = 4;

    public static bool Exists(int characterId) => characterId is >= 1 and <= Classes;

    public static SavedCharacter Make(int characterId) => new() { Info = { characterId = characterId } };
}
