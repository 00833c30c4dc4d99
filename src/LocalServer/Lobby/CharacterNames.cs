namespace LocalServer;

/// <summary>Checks the names of characters. Clients make the same checks before they send one.</summary>
static class CharacterNames
{
    public static bool IsValid(string? name)
    {
        if (name is null)
            return false;
        var filter = ServerTables.All.loaderInsultsFilter;
        return filter.CheckNameLength(name)
            && name.All(c => char.IsAsciiLetterOrDigit(c) || filter.CheckFontByChar(c))
            && !filter.HasNameInsults(name);
    }

    /// <summary>Whether another character of the server group has the name, ignoring case, or has given it up without having a new one yet.</summary>
    public static bool IsTaken(Player player, int serverGroupId, string name, SavedCharacter? except = null) =>
        BotRoster.Has(name) || player.Servers.Accounts.All.SelectMany(account => account.CharactersOn(serverGroupId))
            .Any(c => c != except && string.Equals(c.Info.name!.TrimEnd('-'), name, StringComparison.OrdinalIgnoreCase));
}
