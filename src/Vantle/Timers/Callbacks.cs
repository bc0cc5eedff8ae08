/*
 * Callback signatures; the ConditionalDelegate without parameters is the test that condition
 * events and countdowns poll.
 */
namespace Vantle;

public delegate bool ConditionalDelegate();
public delegate bool ConditionalDelegate<in T>(T pComponent);
public delegate void VoidDelegate();
public delegate void IntDelegate(int value);
public delegate void BoolDelegate(bool value);
public delegate void FloatDelegate(float value);
