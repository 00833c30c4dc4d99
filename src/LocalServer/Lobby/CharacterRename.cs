using VYRShareLib;

namespace LocalServer;

/// <summary>New names for characters that lost theirs when server groups were joined: those bear a hyphen.</summary>
static class CharacterRename
{
    public static void Register(GameServer server) => server.On<CS_ChangeNameService, SC_ChangeNameService>(Rename);

    static SC_ChangeNameService Rename(Player player, CS_ChangeNameService request)
    {
        var reply = new SC_ChangeNameService { curCharGuId = request.curCharGuId, newCharName = request.newCharName };
        var character = player.FindCharacter(request.curCharGuId);
        reply.result = Check(player, character, request.newCharName);
        if (reply.result != eCommonResult.Success)
            return reply;
        character!.Info.name = request.newCharName;
        player.Save();
        return reply;
    }

    static eCommonResult Check(Player player, SavedCharacter? character, string? name)
    {
        if (character is null)
            return eCommonResult.SelectedCharacterNotFound;
        if (character.State != eCharState.ALive)
            return eCommonResult.InvalidCharStateForNameChange;
        if (!character.Info.name!.Contains('-'))
            return eCommonResult.FailedServiceChangeName;
        if (!CharacterNames.IsValid(name))
            return eCommonResult.InvalidName;
        return CharacterNames.IsTaken(player, name!, character) ? eCommonResult.CharacterNameAlreadyExist : eCommonResult.Success;
    }
}
