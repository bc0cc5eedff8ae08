/*
 * Holds an event's name and its parameters as parallel arrays, where a value belongs to the name
 * at its index. The constructors chain down to the primary one, which leaves the arrays empty.
 */
namespace Vantle.Service;

public static partial class RFirebaseAnalytics
{
    /// <summary>One event as data. Its parameters are either all texts or all numbers.</summary>
    public sealed class AnalyticEvent(string name)
    {
        public string name = name;
        public string[] paramNames = [];
        public string[] paramValuesStr = [];
        public float[] paramValuesNum = [];

        public AnalyticEvent(string name, string paramName, string value) : this(name, [paramName], [value]) { }
        public AnalyticEvent(string name, string paramName, float value) : this(name, [paramName], [value]) { }
        /// <summary>
        /// Floats hold whole numbers exactly only up to 16777216; 16777217 becomes 16777216.
        /// </summary>
        public AnalyticEvent(string name, string[] names, int[] values) : this(name, names, Array.ConvertAll(values, v => (float)v)) { }

        public AnalyticEvent(string name, string[] names, string[] values) : this(name)
        {
            // Keeps the caller's arrays themselves, so later changes to them show here.
            paramNames = names;
            paramValuesStr = values;
        }

        public AnalyticEvent(string name, string[] names, float[] values) : this(name)
        {
            paramNames = names;
            paramValuesNum = values;
        }
    }
}
