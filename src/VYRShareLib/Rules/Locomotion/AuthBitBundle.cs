namespace VYRShareLib;

/// <summary>Mask of the gates that are open to a character. Gate 0 stands for ground without a gate.</summary>
public class AuthBitBundle
{
    public ulong authBitBundle = ulong.MaxValue;
}
