using System.Text.Json;

namespace LocalServer;

/// <summary>All accounts of this machine, one file each.</summary>
public sealed class AccountStore
{
    const int FirstUserId = 1001;
    const int LongestFileName = 200;
    const string Extension = ".json";

    readonly string _folder;
    readonly Dictionary<string, Account> _accounts = [];
    readonly HashSet<string> _broken = [];

    public AccountStore(string folder, ServerLog log)
    {
        _folder = folder;
        Directory.CreateDirectory(folder);
        foreach (var path in Directory.EnumerateFiles(folder, "*" + Extension))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            try
            {
                _accounts.Add(name, JsonSerializer.Deserialize(File.ReadAllBytes(path), AccountJson.Default.Account) ?? throw new JsonException("empty"));
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
            {
                // The file stays as it is: someone may still save what it holds.
                _broken.Add(name);
                log.Info($"{path} cannot be read, so this account cannot sign in: {error.Message}");
            }
        }
    }

    public IEnumerable<Account> All => _accounts.Values;

    /// <summary>Whether a login id can name an account.</summary>
    public static bool IsValidId(string loginId) => !loginId.Any(char.IsControl) && FileName(loginId).Length <= LongestFileName;

    /// <summary>The account of a login id, in upper or lower case; a new one if there is none yet. Null when its file cannot be read.</summary>
    public Account? Open(string loginId)
    {
        var name = FileName(loginId);
        if (_broken.Contains(name)) return null;
        if (_accounts.TryGetValue(name, out var account)) return account;
        account = new Account { LoginId = loginId };
        account.Info.uId = All.Select(a => a.Info.uId).DefaultIfEmpty(FirstUserId - 1).Max() + 1;
        _accounts.Add(name, account);
        return account;
    }

    public Account? Find(string loginId) => _accounts.GetValueOrDefault(FileName(loginId));

    /// <summary>Writes beside the old file, then replaces it: a crash or a full disk leaves the old one whole.</summary>
    public void Save(Account account)
    {
        var path = Path.Combine(_folder, FileName(account.LoginId) + Extension);
        var next = path + ".new";
        using (var stream = File.Create(next))
        {
            JsonSerializer.Serialize(stream, account, AccountJson.Default.Account);
            stream.Flush(true);
        }
        File.Move(next, path, true);
    }

    /// <summary>Escaped, a login id cannot lead out of the folder.</summary>
    static string FileName(string loginId) => Uri.EscapeDataString(loginId.ToLowerInvariant());
}
