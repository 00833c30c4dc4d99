namespace LocalServer;

/// <summary>Data for a bot's new character, and the spawner where the bot lives.</summary>
public sealed record BotProfile(string Name, int CharacterId, short Level, int ZoneId, int SpawnerId)
{
    public byte StyleId { get; init; }

    /// <summary>Item ids of the bot's equipment.</summary>
    public int[] Gear { get; init; } = [];

    /// <summary>Item id of the bot's mount, 0 if it has none.</summary>
    public int MountId { get; init; }

    /// <summary>Whether the bot signs in as soon as it is added.</summary>
    public bool IsPlaying { get; init; } = true;

    /// <summary>How the bot answers requests, invitations and chat.</summary>
    public BotAttitude Attitude { get; init; }

    public SavedCharacter MakeCharacter(Account account, int serverGroupId)
    {
        var character = NewCharacter.Make(CharacterId);
        var info = character.Info;
        character.ServerGroupId = serverGroupId;
        account.CharactersMade++;
        info.id = account.Info.uId * NewCharacter.IdsPerAccount + account.CharactersMade;
        info.name = Name;
        info.level = Level;
        info.styleId = StyleId;
        info.exp = ServerTables.All.loaderExpHp.GetExpAcc(Level);
        character.Equipment = NewCharacter.Worn(account, Gear.Append(MountId).Where(itemId => itemId != 0));
        return character;
    }
}
