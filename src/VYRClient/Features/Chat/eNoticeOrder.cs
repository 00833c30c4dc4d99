namespace VYRClient;

/// <summary>The first is the most urgent.</summary>
public enum eNoticeOrder { Order1 = 1, Order2, Order3, Order4, Order5, Order6 }
