namespace VYRClient;

/// <summary>The peoples of player characters. Each has one class: warrior, assassin, archer and sorcerer.</summary>
public enum eLobbyCharacterId : byte
{
    None = 0,
    Rivaduve = 1,
    Zeruv = 2,
    Human = 3,
    Enn = 4,
    Last = 4,
}
