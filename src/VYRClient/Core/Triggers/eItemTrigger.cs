namespace VYRClient;

/// <summary>Changes of an item, for the events of <see cref="ItemTrigger"/>. Sell is never reported.</summary>
public enum eItemTrigger { Get, Sell, Use, EnchantSuccess, EnchantFail, __MAX__ }
