namespace VYRClient;

/// <summary>A product on a wide card.</summary>
public class CardBmShop2 : CardBmShop;
