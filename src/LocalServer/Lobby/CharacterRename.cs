using VYRShareLib;

namespace LocalServer;

/// <summary>New names for characters that lost theirs when server groups were joined, or gave it up for a ticket.</summary>
static class CharacterRename
{
    public static void Register(GameServer server)
    {
        server.On<CS_ChangeNameService, SC_ChangeNameService>(Rename);
        server.ItemUses.On(eItemType.normalItem, GiveUpName);
    }

    /// <summary>It can be taken back in the lobby: until there is a new one, nobody else gets it.</summary>
    static eCommonResult GiveUpName(ItemUse use)
    {
        var player = use.Player;
        if (!use.Row.IsNameTicket())
            return eCommonResult.FailedItemUse;
        var refusal = Travel.Check(player, player.Zone.Id);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Whoever lost his connection on the way to the lobby has paid already.
        if (player.Character.Info.NeedsName())
            use.Spent = 0;
        return use.Then(() =>
        {
            player.Server.Travel.SendOut(player, eZoneChangeType.GoLobby);
            // He would leave his party on the way, and its members know each other by name.
            player.Server.Parties.Remove(player);
            player.Character.Info.GiveUpName();
        });
    }

    static SC_ChangeNameService Rename(Player player, CS_ChangeNameService request)
    {
        var reply = new SC_ChangeNameService { curCharGuId = request.curCharGuId, newCharName = request.newCharName };
        var character = player.FindCharacter(request.curCharGuId);
        // Whoever asks once more has lost the first answer with his connection.
        if (character is not null && character.Info.name == request.newCharName && !character.Info.NeedsName())
            return reply;
        reply.result = Check(player, character, request.newCharName);
        if (reply.result != eCommonResult.Success)
            return reply;
        character!.Info.name = request.newCharName;
        player.Save();
        Friends.TellOfNewName(player.Server, character.Info.id);
        return reply;
    }

    static eCommonResult Check(Player player, SavedCharacter? character, string? name)
    {
        if (character is null)
            return eCommonResult.SelectedCharacterNotFound;
        if (character.State != eCharState.ALive)
            return eCommonResult.InvalidCharStateForNameChange;
        if (!character.Info.NeedsName())
            return eCommonResult.FailedServiceChangeName;
        if (!CharacterNames.IsValid(name))
            return eCommonResult.InvalidName;
        return CharacterNames.IsTaken(player, player.ServerGroupId, name!, character) ? eCommonResult.CharacterNameAlreadyExist : eCommonResult.Success;
    }
}
