using VYRShareLib;

namespace LocalServer;

/// <summary>Shows the account's characters in the lobby and selects one to play.</summary>
static class CharacterSelection
{
    public static void Register(GameServer server)
    {
        server.On<CS_LobbyDisplayInfo, SC_LobbyDisplayInfo>((player, _) => new SC_LobbyDisplayInfo
        {
            equipItems = [.. player.Account.CharactersOn(player.ServerGroupId).SelectMany(Worn)],
            guildList = GuildLists.Displays(player),
        });
        server.On<CS_Character_Select, SC_Character_Select>(Select);
    }

    /// <summary>Returns the equipment with which clients draw the character.</summary>
    public static IEnumerable<ItemDisplay> Worn(SavedCharacter character) =>
        character.Equipment.Where(item => item.HasRow).Select(item => new ItemDisplay { charGuid = character.Info.id, itemId = item.itemId });

    static SC_Character_Select Select(Player player, CS_Character_Select request)
    {
        if (player.FindCharacter(request.charGuId) is not { } character)
            return new SC_Character_Select { result = eCommonResult.SelectedCharacterNotFound };
        if (character.State == eCharState.DeleteWait)
            return new SC_Character_Select { result = eCommonResult.AlreadyCharacterDeleteWait };
        if (player.IsInZone)
            return new SC_Character_Select { result = eCommonResult.ExistenceActorToZoneEnter };
        // Takes the previously selected character offline before the next line replaces it.
        player.Server.SetOffline(player);
        player.Session!.Choose(character);
        player.Account.Info.lastCharGuId = character.Info.id;
        character.LastPlayed = player.Servers.Clock.UtcNow;
        character.Info.loginCount++;
        player.Server.OnCharacterSelected(player);
        player.Save();
        return Describe(player);
    }

    /// <summary>Raises <see cref="GameServer.Selecting"/>, which updates the character, and returns its data for the client.</summary>
    public static SC_Character_Select Describe(Player player)
    {
        var character = player.Character;
        var reply = new SC_Character_Select
        {
            charGuId = character.Info.id,
            userInfo = player.Account.Info,
            myServerGroupId = player.ServerGroupId,
            equipItemList = character.Equipment,
            backpackItemList = character.Backpack,
            characterConfigDic = character.Settings,
        };
        player.Server.OnSelecting(player, reply);
        return reply;
    }
}
