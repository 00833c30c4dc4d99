namespace VYRClient;

/// <summary>Priorities of notices, the most urgent first.</summary>
public enum eNoticeOrder { Order1 = 1, Order2, Order3, Order4, Order5, Order6 }
