namespace LocalServer;

/// <summary>Finds, creates and saves the accounts of this machine.</summary>
public sealed class AccountStore(Store store)
{
    /// <summary>Prefix of the bots' login ids. Players cannot sign in with such an id.</summary>
    public const string BotPrefix = "resident:";

    const int UserIdOffset = 1000, MaxIdLength = 80;

    readonly Documents<Account> _accounts = store.Open("account", AccountJson.Default.Account, account => Key(account.LoginId));

    public IEnumerable<Account> All => _accounts.All;

    public static bool IsValidId(string loginId) =>
        loginId.Length <= MaxIdLength && !loginId.Any(char.IsControl) && !Key(loginId).StartsWith(BotPrefix, StringComparison.Ordinal);

    /// <summary>Finds or creates the account of a login id. Null if its document cannot be read.</summary>
    public Account? Open(string loginId)
    {
        if (_accounts.IsDamaged(Key(loginId)))
            return null;
        return Find(loginId) ?? Create(loginId);
    }

    /// <summary>Replaces a closed account by a new one with the same login id.</summary>
    public Account Renew(Account ended) => Create(ended.LoginId);

    public Account? Find(string loginId) => _accounts.Find(Key(loginId));

    /// <summary>Finds a character by id. After a change to the character, save the returned account.</summary>
    public (Account Account, SavedCharacter Character)? FindCharacter(long id) => FindCharacter(character => character.Info.id == id);

    /// <summary>Finds a character by name, ignoring case.</summary>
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
