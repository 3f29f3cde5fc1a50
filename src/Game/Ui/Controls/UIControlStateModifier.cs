/*
 * Watches a control's state and, when it changes, writes stored values into properties of an
 * element through reflection. The control is looked up once, at the start; OnLateFrame then
 * compares its state with the last one it applied, and Apply goes through the entries for the new
 * state in list order. Each entry pairs a property name with a ModifierValue, which has a type tag
 * and a field for each type it can hold. An entry that doesn't fit its property is skipped without
 * an error.
 */
using System.Reflection;

/// <summary>Sets properties of the element beside it, by name, to match the state of the nearest control.</summary>
public sealed class UIControlStateModifier : ScriptComponent
{
    /// <summary>
    /// Null until a state has been applied, so the first check of a live control applies its state
    /// even if that is Normal.
    /// </summary>
    UIControl.StateType? previousState;

    /// <summary>Nothing is undone when a state ends: each state needs its own entries. Later ones win.</summary>
    [Authored("modifiers")]
    public List<ModifierInfo> Modifiers { get; set; } = [];

    public UIControl? Control { get; private set; }

    public UIControl? FindControl() => SceneObject.GetAbove<UIControl>(includeInactive: true);

    /// <summary>
    /// Leaves previousState alone, so a state applied from outside lasts until OnLateFrame next
    /// sees a change.
    /// </summary>
    public void Apply(UIControl.StateType state)
    {
        if (Get<UIElement>() is not { } element)
            return;
        foreach (var modifier in Modifiers)
        {
            if (modifier.state == state)
                modifier.propertyValue.Apply(modifier.propertyName, element);
        }
    }

    protected override void OnStart() => Control = FindControl();

    protected override void OnLateFrame()
    {
        if (!Control.Alive() || Control.State == previousState)
            return;
        // Noted before Apply runs, so a change is tried only once, even if there is no element or
        // a setter throws.
        previousState = Control.State;
        Apply(Control.State);
    }

    public sealed class ModifierInfo
    {
        public UIControl.StateType state;
        public string propertyName = "";
        public ModifierValue propertyValue = new();
    }

    /// <summary>A value of one of several types, in a form that can be stored.</summary>
    public sealed class ModifierValue
    {
        public ValueType type;
        public bool boolValue;
        public Colour colourValue;
        public int enumValue;
        public float floatValue;
        public int intValue;
        public EngineObject? objectValue;
        public Quaternion quaternionValue;
        public string? stringValue;
        public Vector2 vector2Value;
        public Vector3 vector3Value;
        public Vector4 vector4Value;

        public ModifierValue() { }

        /// <summary>Reads the current value of an element's property.</summary>
        public ModifierValue(PropertyInfo propertyInfo, UIElement element)
        {
            // A null string matches no case, so the type stays Type_Invalid and applying the value
            // later does nothing.
            switch (propertyInfo.GetValue(element))
            {
                case bool value:
                    (type, boolValue) = (ValueType.Type_Bool, value);
                    break;
                case Colour value:
                    (type, colourValue) = (ValueType.Type_Colour, value);
                    break;
                // The number is kept as an int; an enum value outside that range throws
                // OverflowException.
                case Enum value:
                    (type, enumValue) = (ValueType.Type_Enum, Convert.ToInt32(value));
                    break;
                case float value:
                    (type, floatValue) = (ValueType.Type_Float, value);
                    break;
                case int value:
                    (type, intValue) = (ValueType.Type_Int, value);
                    break;
                case Quaternion value:
                    (type, quaternionValue) = (ValueType.Type_Quaternion, value);
                    break;
                case string value:
                    (type, stringValue) = (ValueType.Type_String, value);
                    break;
                case Vector2 value:
                    (type, vector2Value) = (ValueType.Type_Vector2, value);
                    break;
                case Vector3 value:
                    (type, vector3Value) = (ValueType.Type_Vector3, value);
                    break;
                case Vector4 value:
                    (type, vector4Value) = (ValueType.Type_Vector4, value);
                    break;
                // Null has no runtime type, so the declared type decides. An empty reference is
                // kept as Type_Object, and applying it clears the property.
                case var value when propertyInfo.PropertyType.IsAssignableTo(typeof(EngineObject)):
                    (type, objectValue) = (ValueType.Type_Object, (EngineObject?)value);
                    break;
            }
        }

        public enum ValueType
        {
            /// <summary>
            /// Must stay the default value: it marks a ModifierValue that has nothing to apply.
            /// </summary>
            Type_Invalid,
            Type_Bool,
            Type_Colour,
            Type_Enum,
            Type_Float,
            Type_Int,
            Type_Object,
            Type_Quaternion,
            Type_String,
            Type_Vector2,
            Type_Vector3,
            Type_Vector4,
        }

        /// <summary>Does nothing if the element has no such property, or if its type differs.</summary>
        public void Apply(string propertyName, UIElement element)
        {
            // The name is case-sensitive and is looked up on the element's runtime type, so
            // properties of derived classes are found too.
            if (element.GetType().GetProperty(propertyName) is not { SetMethod.IsPublic: true } property)
                return;
            var value = ValueFor(property.PropertyType);
            // A null from ValueFor can be a stored null or a sign that nothing fits. Only these
            // two types can store one, and only a reference property can take it. Other values
            // must already have the property's type: an int 3 isn't converted for a float
            // property.
            var clears = type is ValueType.Type_Object or ValueType.Type_String;
            if (
                value == null
                    ? clears && !property.PropertyType.IsValueType
                    : property.PropertyType.IsInstanceOfType(value)
            )
                property.SetValue(element, value);
        }

        /// <summary>
        /// An enum needs the property's own type to be rebuilt: enumValue 2 becomes Focus for a
        /// StateType property, but null for an int property, which Apply then skips.
        /// </summary>
        object? ValueFor(Type wanted) =>
            type switch
            {
                ValueType.Type_Bool => boolValue,
                ValueType.Type_Colour => colourValue,
                ValueType.Type_Enum when wanted.IsEnum => Enum.ToObject(wanted, enumValue),
                ValueType.Type_Float => floatValue,
                ValueType.Type_Int => intValue,
                ValueType.Type_Object => objectValue,
                ValueType.Type_Quaternion => quaternionValue,
                ValueType.Type_String => stringValue,
                ValueType.Type_Vector2 => vector2Value,
                ValueType.Type_Vector3 => vector3Value,
                ValueType.Type_Vector4 => vector4Value,
                _ => null,
            };
    }
}
