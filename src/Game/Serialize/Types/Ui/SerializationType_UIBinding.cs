namespace Ulvar;

/// <summary>A name that a layout gives to one of its elements.</summary>
sealed class SerializationType_UIBinding : RecordForm<UIBinding.Binding>
{
    public SerializationType_UIBinding()
    {
        Key("id", binding => binding.id);
        Key("element", binding => binding.element);
    }
}
