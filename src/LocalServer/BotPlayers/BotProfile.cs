namespace LocalServer;

/// <summary>Data for a bot's new character, and the place where it lives.</summary>
public sealed record BotProfile(string Name, int CharacterId, short Level, int ZoneId, int SpawnerId)
{
    public byte StyleId { get; init; }

    /// <summary>Ids of the items that it wears.</summary>
    public int[] Gear { get; init; } = [];

    /// <summary>Item id of the mount that it rides, 0 for none.</summary>
    public int MountId { get; init; }

    /// <summary>Whether it goes online by itself.</summary>
    public bool IsPlaying { get; init; } = true;

    /// <summary>How the bot answers invitations and trade requests.</summary>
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
