namespace VYRClient;

/// <summary>Creates ascending keys from 1 on, and counts the keys in use.</summary>
public class KeyBoxM
{
    /// <summary>The key that was created last.</summary>
    uint count;
    /// <summary>Number of keys in use.</summary>
    int activeKey;

    public void InitKeyBox()
    {
        count = 0;
        activeKey = 0;
    }

    /// <summary>Returns the next key. After the greatest possible key, starts again at 1, even while keys are in use.</summary>
    public uint PopKey()
    {
        if (count == uint.MaxValue)
            InitKeyBox();
        activeKey++;
        count++;
        return count;
    }

    public void PushKey(uint key) => activeKey--;

    /// <summary>Returns the last key, which is also the number of keys created since the last reset.</summary>
    [PublicAPI] public uint GetKeyCount() => count;

    /// <summary>Starts again at key 1. Returns false and changes nothing while keys are in use.</summary>
    [PublicAPI]
    public bool Flush()
    {
        var hasKeysInUse = activeKey != 0;
        if (hasKeysInUse)
            return false;
        InitKeyBox();
        return true;
    }
}
