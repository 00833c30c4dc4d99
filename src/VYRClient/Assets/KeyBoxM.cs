namespace VYRClient;

/// <summary>Hands out keys that only count up, never 0, and knows how many are in use.</summary>
public class KeyBoxM
{
    uint count;
    int activeKey;

    public void InitKeyBox()
    {
        count = 0;
        activeKey = 0;
    }

    public uint PopKey()
    {
        if (count == uint.MaxValue)
            InitKeyBox();
        activeKey++;
        return ++count;
    }

    public void PushKey(uint key) => activeKey--;

    /// <summary>The last key handed out.</summary>
    public uint GetKeyCount() => count;

    /// <summary>Starts the numbers over, unless keys are in use.</summary>
    public bool Flush()
    {
        if (activeKey != 0)
            return false;
        InitKeyBox();
        return true;
    }
}
