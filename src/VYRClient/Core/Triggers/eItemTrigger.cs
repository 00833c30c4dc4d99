namespace VYRClient;

/// <summary>Changes of an item that <see cref="ItemTrigger"/> reports.</summary>
public enum eItemTrigger { Get, Sell, Use, EnchantSuccess, EnchantFail, __MAX__ }
