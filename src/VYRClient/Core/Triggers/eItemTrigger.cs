namespace VYRClient;

/// <summary>What happens to an item when its trigger reports it.</summary>
public enum eItemTrigger { Get, Sell, Use, EnchantSuccess, EnchantFail, __MAX__ }
