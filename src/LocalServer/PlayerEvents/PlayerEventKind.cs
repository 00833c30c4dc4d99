namespace LocalServer;

/// <summary>
/// The kinds of player events. The comments say what <see cref="PlayerEvent.Id"/>, Count and Target contain. Each feature adds the kinds that it reports.
/// </summary>
public enum PlayerEventKind
{
    /// <summary>Id: id of the victim in the character table. Target: the victim.</summary>
    Killed,

    /// <summary>Id: id of the killer in the character table, or 0 if there is none. Target: the killer.</summary>
    Died,

    /// <summary>Id: the item, which may be gold or another currency.</summary>
    Gained,

    /// <summary>Id: the item, which may be gold or another currency.</summary>
    Spent,

    /// <summary>Id: the item.</summary>
    Used,

    /// <summary>Id: the item.</summary>
    Equipped,

    /// <summary>Id: the item's new id. Each enchant level has an item id of its own.</summary>
    Enchanted,

    /// <summary>Id: the item before the attempt. Not reported if a protection has saved the item.</summary>
    FailedToEnchant,

    /// <summary>Id: the product. Count: successful crafts.</summary>
    Crafted,
    /// <summary>Id: the completed entry of the collection book.</summary>
    Collected,

    /// <summary>Id: the product. Reported once for a series of crafts, successful or not.</summary>
    TriedCrafting,

    /// <summary>Id: the item. Target: the merchant who sold it.</summary>
    Bought,

    /// <summary>Id: the product of the cash shop.</summary>
    BoughtProduct,

    /// <summary>Id: the product of the cash shop, bought during a tutorial.</summary>
    BoughtInTutorial,

    /// <summary>Id: always 0. Count: pets received.</summary>
    PetMixed,

    /// <summary>Id: the pet. Reported for each attempt, successful or not.</summary>
    TriedPetAwakening,

    /// <summary>Id: the pet.</summary>
    AwakenedPet,

    /// <summary>Id: the new level.</summary>
    ReachedLevel,

    /// <summary>Id: id of the NPC in the character table. Target: the NPC.</summary>
    Talked,

    /// <summary>Id: id of the object in the character table. Target: the object.</summary>
    Gathered,

    /// <summary>Id: id of the door that was opened or closed, or of the activator, in the character table. Target: the object.</summary>
    Operated,

    /// <summary>Id: the zone.</summary>
    EnteredZone,

    /// <summary>Id: the destination zone. Reported for saved places, maps, elevators, items, the boss board and quest teleports.</summary>
    Teleported,

    /// <summary>Id: the zone of the dungeon, raid or arena that was won.</summary>
    ClearedDungeon,

    /// <summary>Id: the floor of the tower.</summary>
    ClearedFloor,

    /// <summary>Id: the item of the mount.</summary>
    Mounted,

    /// <summary>Id: always 0. Count: the player's number of friends. Reported again when the player comes online.</summary>
    HasFriends,

    /// <summary>Id: always 0. Reported for each player who joins. For the party's founder, it is reported when the second member joins.</summary>
    JoinedParty,

    /// <summary>The player has taken off on a flight. Id: the flight route.</summary>
    Flew,
}
