namespace Ulvar;

/// <summary>A link to a template, whose path is loaded with the assets of the document.</summary>
sealed class SerializationType_PrefabLink : RecordForm<PrefabLink>
{
    public SerializationType_PrefabLink()
    {
        Key("v", link => link.Version);
        Key("g", link => link.PrefabLinkAssetGuid);
        Key("sp", link => link.stringPool);
        Key("ds", link => link.dataStream, form: new SerializationType_Base64());
        Key("ci", link => link.prefabComponentInfo);
        Key("fi", link => link.componentFieldInfo);
        Key("pi", link => link.componentPropertyInfo);
        Key("pm", link => link.componentPropertyModificationInfo);
        Key("gi", link => link.componentGameObjectInfo);
    }

    protected override void End(SceneReader reader, PrefabLink record) =>
        record.PrefabLinkObject = reader.LoadAsset<SceneObject>(record.PrefabLinkAssetGuid);
}
