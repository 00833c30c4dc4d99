using VYRShareLib;

namespace LocalServer;

/// <summary>An account with its characters, saved as one document of the save database.</summary>
public sealed partial class Account
{
    public required string LoginId { get; init; }
    public UserInfo Info { get; set; } = new();
    public eAccountState State { get; set; }
    public DateTime StateUntil { get; set; }
    public DateTime LastLogin { get; set; }

    /// <summary>Key of the last session; null after a sign-out.</summary>
    public string? SessionKey { get; set; }
    public int LastServerGroupId { get; set; }

    /// <summary>Client settings that all characters of the account share.</summary>
    public Dictionary<string, string> Settings { get; set; } = [];

    /// <summary>Number of characters ever created on this account, from which new character ids are derived.</summary>
    public int CharactersMade { get; set; }
    public List<SavedCharacter> Characters { get; set; } = [];

    public IEnumerable<SavedCharacter> CharactersOn(int serverGroupId) => Characters.Where(c => c.ServerGroupId == serverGroupId);
}
