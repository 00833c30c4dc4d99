namespace LocalServer;

/// <summary>All accounts of this machine.</summary>
public sealed class AccountStore(Store store)
{
    /// <summary>Login ids that begin with it are those of bots, as whom nobody can sign in.</summary>
    public const string BotPrefix = "resident:";

    const int UserIdOffset = 1000, MaxIdLength = 80;

    readonly Documents<Account> _accounts = store.Open("account", AccountJson.Default.Account, account => Key(account.LoginId));

    public IEnumerable<Account> All => _accounts.All;

    /// <summary>Whether a login id can name a player's account.</summary>
    public static bool IsValidId(string loginId) =>
        loginId.Length <= MaxIdLength && !loginId.Any(char.IsControl) && !Key(loginId).StartsWith(BotPrefix, StringComparison.Ordinal);

    /// <summary>The account of a login id, in upper or lower case; a new one if there is none yet. Null when it cannot be read.</summary>
    public Account? Open(string loginId)
    {
        if (_accounts.IsDamaged(Key(loginId)))
            return null;
        return Find(loginId) ?? Create(loginId);
    }

    /// <summary>A new account of the same name in place of one that has ended.</summary>
    public Account Renew(Account ended) => Create(ended.LoginId);

    public Account? Find(string loginId) => _accounts.Find(Key(loginId));

    /// <summary>A character, in play or not. Who changes it saves its account.</summary>
    public (Account Account, SavedCharacter Character)? FindCharacter(long id) => FindCharacter(character => character.Info.id == id);

    /// <summary>By its name, in upper or lower case.</summary>
    public (Account Account, SavedCharacter Character)? FindCharacter(int serverGroupId, string? name) =>
        FindCharacter(character => character.ServerGroupId == serverGroupId && string.Equals(character.Info.name, name, StringComparison.OrdinalIgnoreCase));

    public void Save(Account account) => _accounts.Save(account);

    Account Create(string loginId)
    {
        var account = new Account { LoginId = loginId };
        account.Info.uId = UserIdOffset + store.NextId("account");
        Save(account);
        return account;
    }

    (Account, SavedCharacter)? FindCharacter(Predicate<SavedCharacter> isWanted)
    {
        foreach (var account in All)
        {
            if (account.Characters.Find(isWanted) is { } character)
                return (account, character);
        }
        return null;
    }

    static string Key(string loginId) => loginId.ToLowerInvariant();
}
