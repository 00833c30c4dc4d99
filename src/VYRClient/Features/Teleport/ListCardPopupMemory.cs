namespace VYRClient;

/// <summary>A saved position in <see cref="PopupMemory"/>, the list that opens when the player uses a teleport scroll.</summary>
public class ListCardPopupMemory : ListCardMemory;
