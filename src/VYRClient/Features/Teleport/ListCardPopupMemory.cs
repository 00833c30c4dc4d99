namespace VYRClient;

/// <summary>A saved position in the list that a scroll opens, <see cref="PopupMemory"/>.</summary>
public class ListCardPopupMemory : ListCardMemory;
