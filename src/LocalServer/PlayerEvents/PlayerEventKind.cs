namespace LocalServer;

/// <summary>What a player can have done. Each says what the deed's id is; a feature adds the kinds that it reports.</summary>
public enum PlayerEventKind
{
    /// <summary>The victim's character row; the target is the victim.</summary>
    Killed,

    /// <summary>The killer's character row, 0 without one; the target is the killer.</summary>
    Died,

    /// <summary>The item, also gold and other currencies.</summary>
    Gained,

    /// <summary>The item, also gold and other currencies.</summary>
    Spent,

    /// <summary>The item.</summary>
    Used,

    /// <summary>The item.</summary>
    Equipped,

    /// <summary>The item as it is afterwards.</summary>
    Enchanted,

    /// <summary>The item as it was. Who kept it by a protection has not failed.</summary>
    FailedToEnchant,

    /// <summary>The product; the count is that of the crafts that succeeded.</summary>
    Crafted,
    /// <summary>The completed entry of the collection book.</summary>
    Collected,

    /// <summary>The product; once for a run of crafts, with or without luck.</summary>
    TriedCrafting,

    /// <summary>The item that a merchant sold; the target is the merchant.</summary>
    Bought,

    /// <summary>The product of the cash shop.</summary>
    BoughtProduct,

    /// <summary>The same when a tutorial led to it.</summary>
    BoughtInTutorial,

    /// <summary>None; the count is that of the pets made.</summary>
    PetMixed,

    /// <summary>The pet, whatever came of it.</summary>
    TriedPetAwakening,

    /// <summary>The pet.</summary>
    AwakenedPet,

    /// <summary>The new level.</summary>
    ReachedLevel,

    /// <summary>The NPC's character row; the target is the NPC.</summary>
    Talked,

    /// <summary>The object's character row; the target is the object.</summary>
    Gathered,

    /// <summary>The character row of a door, box or activator; the target is the object.</summary>
    Operated,

    /// <summary>The zone.</summary>
    EnteredZone,

    /// <summary>The zone that a saved place, a map or an elevator leads to.</summary>
    Teleported,

    /// <summary>The zone of the dungeon, raid or arena that was won.</summary>
    ClearedDungeon,

    /// <summary>The floor of the tower.</summary>
    ClearedFloor,

    /// <summary>The mount's item.</summary>
    Mounted,

    /// <summary>Nothing; the count is that of all friends. It is told again when the player comes into play.</summary>
    HasFriends,

    /// <summary>Nothing. A founder has joined when the second member has.</summary>
    JoinedParty,

    /// <summary>The route.</summary>
    Flew,
}
