namespace VYRShareLib;

/// <summary>The gates that are open to a character, a bit for each. Gate 0 is ground without a gate.</summary>
public class AuthBitBundle
{
    public ulong authBitBundle = ulong.MaxValue;
}
