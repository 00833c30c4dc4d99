namespace VYRClient;

/// <summary>A wide card for a product of the cash shop.</summary>
public class CardBmShop2 : CardBmShop;
