using VYRShareLib;

namespace LocalServer;

/// <summary>What the servers keep of an account. It is one document of the store.</summary>
public sealed partial class Account
{
    public required string LoginId { get; init; }
    public UserInfo Info { get; set; } = new();
    public eAccountState State { get; set; }
    public DateTime StateUntil { get; set; }
    public DateTime LastLogin { get; set; }
    public int LastServerGroupId { get; set; }

    /// <summary>Settings that follow the player from device to device.</summary>
    public Dictionary<string, string> Settings { get; set; } = [];

    /// <summary>Numbers the characters: that of a deleted one is not given again.</summary>
    public int CharactersMade { get; set; }
    public List<SavedCharacter> Characters { get; set; } = [];

    public IEnumerable<SavedCharacter> CharactersOn(int serverGroupId) => Characters.Where(c => c.ServerGroupId == serverGroupId);
}
