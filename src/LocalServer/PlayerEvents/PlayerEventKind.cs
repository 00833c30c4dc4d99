namespace LocalServer;

/// <summary>The kinds of player events. <see cref="PlayerEvent.Count"/> is the number of items, or 1, unless a comment says otherwise.</summary>
public enum PlayerEventKind
{
    /// <summary>The player is credited with killing a character. <see cref="PlayerEvent.Id"/> is the victim's characterId, Target the victim.</summary>
    Killed,

    /// <summary>The player has died. <see cref="PlayerEvent.Id"/> is the killer's characterId or 0, Target the killer.</summary>
    Died,

    /// <summary>The player has received an item, a currency or experience. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    Gained,

    /// <summary>An item or a currency was taken from the player. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    Spent,

    /// <summary>The player has used an item. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    Used,

    /// <summary>The player has equipped an item. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    Equipped,

    /// <summary>A scroll has changed an item's enchant level. <see cref="PlayerEvent.Id"/> is the new item id.</summary>
    Enchanted,

    /// <summary>An item broke when the player tried to enchant it. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    FailedToEnchant,

    /// <summary>The player has crafted an item. <see cref="PlayerEvent.Id"/> is the item id, Count the number of successful crafts.</summary>
    Crafted,
    /// <summary>The player has completed an entry of the collection book. <see cref="PlayerEvent.Id"/> is the entry's id.</summary>
    Collected,

    /// <summary>The player has tried to craft. Reported once per request. <see cref="PlayerEvent.Id"/> is the item id.</summary>
    TriedCrafting,

    /// <summary>The player has bought an item from a merchant. <see cref="PlayerEvent.Id"/> is the item id, Target the merchant.</summary>
    Bought,

    /// <summary>The player has bought a cash shop product, except in the tutorial. <see cref="PlayerEvent.Id"/> is the product's id.</summary>
    BoughtProduct,

    /// <summary>The player has bought the cash shop tutorial's free pet. <see cref="PlayerEvent.Id"/> is the product's id.</summary>
    BoughtInTutorial,

    /// <summary>The player has mixed pets. <see cref="PlayerEvent.Count"/> is the number of new pets.</summary>
    PetMixed,

    /// <summary>The player has tried to awaken a pet, successfully or not. <see cref="PlayerEvent.Id"/> is the pet's id.</summary>
    TriedPetAwakening,

    /// <summary>The player has awakened a pet. <see cref="PlayerEvent.Id"/> is the pet's id.</summary>
    AwakenedPet,

    /// <summary>The player has reached a new level. <see cref="PlayerEvent.Id"/> is the level.</summary>
    ReachedLevel,

    /// <summary>The player has talked to an NPC for a quest. <see cref="PlayerEvent.Id"/> is the NPC's characterId, Target the NPC.</summary>
    Talked,

    /// <summary>The player has gathered an object. <see cref="PlayerEvent.Id"/> is the object's characterId, Target the object.</summary>
    Gathered,

    /// <summary>The player has used a door or an activator. <see cref="PlayerEvent.Id"/> is its characterId, Target the object.</summary>
    Operated,

    /// <summary>The player has entered and loaded a zone. <see cref="PlayerEvent.Id"/> is the zone's id.</summary>
    EnteredZone,

    /// <summary>The player has begun a teleport. <see cref="PlayerEvent.Id"/> is the destination zone's id.</summary>
    Teleported,

    /// <summary>The player has won a dungeon, a raid or an arena. <see cref="PlayerEvent.Id"/> is the zone's id.</summary>
    ClearedDungeon,

    /// <summary>The player has cleared a floor of the tower. <see cref="PlayerEvent.Id"/> is the floor's number.</summary>
    ClearedFloor,

    /// <summary>The player has mounted. <see cref="PlayerEvent.Id"/> is the item id of the mount.</summary>
    Mounted,

    /// <summary>The player has friends. <see cref="PlayerEvent.Count"/> is their number. Reported again when the player comes online.</summary>
    HasFriends,

    /// <summary>The player is now in a party of at least two.</summary>
    JoinedParty,

    /// <summary>The player has taken off on a flight. <see cref="PlayerEvent.Id"/> is the flight route's id.</summary>
    Flew,
}
