/*
 * Create works in stages: it looks for an earlier result of the same request, lets Check refuse,
 * then fills in a new character and adds it to the account. Check changes nothing, so a refusal
 * leaves the account as it was. Both successful paths save and answer through Reply.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles requests to create a character. A repeated request returns the character that already exists.</summary>
static class CharacterCreation
{
    public static void Register(GameServer server) => server.On<CS_Characrer_Create, SC_Character_Create>(Create);

    static SC_Character_Create Create(Player player, CS_Characrer_Create request)
    {
        // Looks for an already created character, because a client that missed the reply repeats its request.
        var created = player.Account.CharactersOn(player.ServerGroupId).FirstOrDefault(own =>
            own.LastPlayed == default && own.Info.name == request.name && own.Info.characterId == request.characterId);
        // Must come before Check, which would find the name taken by the very character that the
        // first request made.
        if (created is not null)
        {
            created.Info.styleId = request.styleId;
            player.Save();
            return Reply(created);
        }
        var result = Check(player, request);
        if (result != eCommonResult.Success)
            return new SC_Character_Create { result = result };
        var account = player.Account;
        var character = NewCharacter.Make(request.characterId);
        character.ServerGroupId = player.ServerGroupId;
        // Counts characters ever made, not those that exist, so a deleted character's id is not
        // given out again. The third character of account 7 gets 7 * 100,000 + 3 = 700,003.
        account.CharactersMade++;
        character.Info.id = account.Info.uId * NewCharacter.IdsPerAccount + account.CharactersMade;
        character.Info.name = request.name;
        character.Info.styleId = request.styleId;
        Inventory.Provide(player, character);
        if (player.Servers.Options.HasTutorial)
            StarterSetup.SendToTutorial(account, character);
        account.Characters.Add(character);
        player.Save();
        player.Servers.Log.Info($"{account.LoginId} creates {request.name}");
        return Reply(character);
    }

    static SC_Character_Create Reply(SavedCharacter created) => new() { newCharacter = created.Info, equipItemList = [.. CharacterSelection.Worn(created)] };

    static eCommonResult Check(Player player, CS_Characrer_Create request)
    {
        if (player.Session!.Group.serverRestrictionState != 0)
            return eCommonResult.CreateCharacterRestriction;
        if (!NewCharacter.Exists(request.characterId))
            return eCommonResult.InvalidCharacterId;
        if (!CharacterNames.IsValid(request.name))
            return eCommonResult.InvalidName;
        // Characters waiting for deletion still fill a slot until they are removed.
        if (player.Account.CharactersOn(player.ServerGroupId).Count() >= player.Servers.Options.CharacterSlots)
            return eCommonResult.NotEnoughSpaceCharSlot;
        // The name cannot be null here, because IsValid refuses null.
        return CharacterNames.IsTaken(player, player.ServerGroupId, request.name!) ? eCommonResult.CharacterNameAlreadyExist : eCommonResult.Success;
    }
}
