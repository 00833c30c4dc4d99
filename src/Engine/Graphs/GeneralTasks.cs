/*
 * Basic graph nodes that wait, set a variable or compare one with a value.
 */
namespace Engine;

sealed class Wait : ActionTask
{
    public Parameter<float> seconds = 1;

    protected override void OnUpdate()
    {
        // The first update comes in the starting step with ElapsedTime 0, so a wait of 0 seconds
        // ends at once.
        if (ElapsedTime >= seconds.Value)
            EndAction();
    }
}

abstract class SetVariable<T> : ActionTask
{
    public Parameter<T> variable = new(), value = new();

    protected override void OnExecute()
    {
        variable.Value = value.Value;
        // Ending here skips OnUpdate, and a sequence can go on in the same step.
        EndAction();
    }
}

sealed class SetBool : SetVariable<bool>;
sealed class SetInt : SetVariable<int>;
sealed class SetFloat : SetVariable<float>;

sealed class CheckBool : ConditionTask
{
    public Parameter<bool> variable = new(), value = true;

    protected override bool OnCheck() => variable.Value == value.Value;
}

sealed class CheckInt : ConditionTask
{
    public Parameter<int> variable = new(), value = new();
    public CompareMethod checkType;

    protected override bool OnCheck() => checkType.Holds(variable.Value, value.Value);
}

sealed class CheckFloat : ConditionTask
{
    public Parameter<float> variable = new(), value = new();
    public CompareMethod checkType;
    /// <summary>
    /// Used by Equal only: 1 and 1.04 count as equal, 1 and 1.1 do not.
    /// </summary>
    public float floatingPoint = 0.05f;

    protected override bool OnCheck() => checkType.Holds(variable.Value, value.Value, floatingPoint);
}
