namespace VYRClient;

/// <summary>A row of <see cref="PopupMemory"/>.</summary>
public class ListCardPopupMemory : ListCardMemory;
