namespace VYRClient;

/// <summary>A saved position in <see cref="PopupMemory"/>, which shows the list without the map.</summary>
public class ListCardPopupMemory : ListCardMemory;
