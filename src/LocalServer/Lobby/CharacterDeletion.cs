/*
 * Moves a character from alive to DeleteWait to removed, with the state and the start of the wait
 * kept in its Info. No timer runs here: IsDue compares the clock whenever Delete or RemoveDue is
 * called. Restore leads back from DeleteWait to alive. Both ways of deleting end in Remove, which
 * does not save; Delete saves after it, but RemoveDue does not.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Deletes characters: at once below <see cref="ServerOptions.DeleteWaitLevel"/>, otherwise after a waiting time in which the player can cancel.</summary>
static class CharacterDeletion
{
    public static void Register(GameServer server)
    {
        server.On<CS_Character_Delete, SC_Character_Delete>(Delete);
        server.On<CS_Character_Delete_Cancel, SC_Character_Delete_Cancel>(Restore);
    }

    /// <summary>Deletes the account's characters on this server group whose waiting time is over.</summary>
    public static void RemoveDue(Player player)
    {
        // Copies the matches to a list first, because Remove takes characters out of the account's
        // list that the query reads.
        foreach (var character in player.Account.CharactersOn(player.ServerGroupId).Where(c => IsDue(player, c)).ToList())
            Remove(player, character);
    }

    /// <summary>
    /// The first check that fails decides the result, and refusals change nothing. Guild and market
    /// are checked before either way of deleting, so they also block a waiting character whose time
    /// is over.
    /// </summary>
    static SC_Character_Delete Delete(Player player, CS_Character_Delete request)
    {
        var reply = new SC_Character_Delete { charGuId = request.charGuId };
        if (player.FindCharacter(request.charGuId) is not { } character)
        {
            // Returns no error for a deleted character, because the client may have missed the first reply.
            if (!WasDeleted(player.Account, request.charGuId))
                reply.result = eCommonResult.SelectedCharacterNotFound;
        }
        else if (player.IsInZone)
        {
            reply.result = eCommonResult.ExistenceActorToZoneEnter;
        }
        else if (character.Info.name != request.name)
        {
            reply.result = eCommonResult.NoCharacterWithName;
        }
        else if (player.Server.Guilds.Of(character.Info.id) is not null)
        {
            reply.result = eCommonResult.CannotDeleteJoinedtoGuild;
        }
        else if (player.Server.Market.Of(character.Info.id).Count > 0)
        {
            reply.result = eCommonResult.CannotDeleteHaveAuctionItem;
        }
        else if (MayDeleteNow(player, character))
        {
            Remove(player, character);
            player.Save();
        }
        else
        {
            // A repeated request keeps the first deleteTime, so asking again does not restart the
            // wait.
            if (character.State != eCharState.DeleteWait)
            {
                character.Info.state = (short)eCharState.DeleteWait;
                character.Info.deleteTime = player.Servers.Clock.LocalNow;
                player.Save();
            }
            reply.state = eCharState.DeleteWait;
            // This is when the wait began, not when it ends; IsDue adds the length.
            reply.deleteTime = character.Info.deleteTime;
        }
        return reply;
    }

    /// <summary>Whether the id is in the account's range but belongs to none of the account's characters.</summary>
    static bool WasDeleted(Account account, long charGuId) =>
        charGuId / NewCharacter.IdsPerAccount == account.Info.uId && !account.Characters.Exists(own => own.Info.id == charGuId);

    static SC_Character_Delete_Cancel Restore(Player player, CS_Character_Delete_Cancel request)
    {
        var reply = new SC_Character_Delete_Cancel { charGuId = request.charGuId };
        if (player.FindCharacter(request.charGuId) is not { } character)
        {
            reply.result = eCommonResult.SelectedCharacterNotFound;
        }
        else if (character.State != eCharState.DeleteWait)
        {
            reply.result = eCommonResult.InvalidCharacter;
        }
        else
        {
            // Resets both fields that Delete has set, so a later deletion starts a full new wait.
            character.Info.state = (short)eCharState.ALive;
            character.Info.deleteTime = default;
            player.Save();
            reply.state = eCharState.ALive;
            reply.userCharacter = character.Info;
        }
        return reply;
    }

    /// <summary>
    /// With a DeleteWaitLevel of 10, level 9 goes at once and level 10 must wait. Once a character
    /// is waiting, only the time counts, not its level.
    /// </summary>
    static bool MayDeleteNow(Player player, SavedCharacter character) => character.State == eCharState.DeleteWait
        ? IsDue(player, character)
        : character.Info.level < player.Servers.Options.DeleteWaitLevel;

    /// <summary>
    /// The end itself counts as due: if the wait were one hour, a request at 10:00 would be due
    /// from 11:00 on.
    /// </summary>
    static bool IsDue(Player player, SavedCharacter character) =>
        character.State == eCharState.DeleteWait && player.Servers.Clock.LocalNow >= character.Info.deleteTime + ServerOptions.DeleteWait;

    static void Remove(Player player, SavedCharacter character)
    {
        // The character can still be selected while the player is in the lobby. Reading the
        // session here means that callers need a player who has one.
        if (player.Session!.Character == character)
        {
            // Must come first, because SetOffline does nothing without a selected character.
            player.Server.SetOffline(player);
            player.Session.Character = null;
        }
        // Needed for RemoveDue, which comes here without Delete's guild check.
        player.Server.Guilds.Forget(character.Info.id);
        player.Account.Characters.Remove(character);
        player.Servers.Log.Info($"{character.Info.name} is deleted");
    }
}
