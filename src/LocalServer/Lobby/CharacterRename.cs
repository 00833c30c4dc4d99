using VYRShareLib;

namespace LocalServer;

/// <summary>Renames characters after a merge of server groups, or for a name ticket.</summary>
static class CharacterRename
{
    public static void Register(GameServer server)
    {
        server.On<CS_ChangeNameService, SC_ChangeNameService>(Rename);
        server.ItemUses.On(eItemType.normalItem, GiveUpName);
    }

    /// <summary>Uses a name ticket, and sends the player to the lobby to choose a name.</summary>
    static eCommonResult GiveUpName(ItemUse use)
    {
        var player = use.Player;
        if (!use.Row.IsNameTicket())
            return eCommonResult.FailedItemUse;
        var refusal = Travel.Check(player, player.Zone.Id);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Spends no second ticket if the player lost the connection after using the first.
        if (player.Character.Info.NeedsName())
            use.Spent = 0;
        return use.Accept(() =>
        {
            player.Server.Travel.SendOut(player, eZoneChangeType.GoLobby);
            // Leaves the party before the name changes, because clients identify party members by name.
            player.Server.Parties.Remove(player);
            player.Character.Info.GiveUpName();
        });
    }

    static SC_ChangeNameService Rename(Player player, CS_ChangeNameService request)
    {
        var reply = new SC_ChangeNameService { curCharGuId = request.curCharGuId, newCharName = request.newCharName };
        if (player.FindCharacter(request.curCharGuId) is not { } character)
        {
            reply.result = eCommonResult.SelectedCharacterNotFound;
            return reply;
        }
        // Returns success if the character already has the new name, because the client may have missed the first reply.
        if (character.Info.name == request.newCharName && !character.Info.NeedsName())
            return reply;
        reply.result = Check(player, character, request.newCharName);
        if (reply.result != eCommonResult.Success)
            return reply;
        character.Info.name = request.newCharName;
        player.Save();
        Friends.TellOfNewName(player.Server, character.Info.id);
        return reply;
    }

    static eCommonResult Check(Player player, SavedCharacter character, string? name)
    {
        if (character.State != eCharState.ALive)
            return eCommonResult.InvalidCharStateForNameChange;
        if (!character.Info.NeedsName())
            return eCommonResult.FailedServiceChangeName;
        if (!CharacterNames.IsValid(name))
            return eCommonResult.InvalidName;
        return CharacterNames.IsTaken(player, player.ServerGroupId, name!, character) ? eCommonResult.CharacterNameAlreadyExist : eCommonResult.Success;
    }
}
