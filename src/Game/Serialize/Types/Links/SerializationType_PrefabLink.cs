/*
 * Reads a link's settings and value tables key by key, then loads the template that they name and
 * checks its components.
 */
namespace Ulvar;

/// <summary>A link to a template, which loads with the document's assets and is limited like the document.</summary>
sealed class SerializationType_PrefabLink : RecordForm<PrefabLink>
{
    public SerializationType_PrefabLink()
    {
        Key("v", link => link.Version);
        Key("g", link => link.PrefabLinkAssetGuid);
        Key("sp", link => link.stringPool);
        // The form is given here, so the value goes through it and not through a form chosen by
        // the member's type.
        Key("ds", link => link.dataStream, form: new SerializationType_Base64());
        Key("ci", link => link.prefabComponentInfo);
        Key("fi", link => link.componentFieldInfo);
        Key("pi", link => link.componentPropertyInfo);
        Key("pm", link => link.componentPropertyModificationInfo);
        Key("gi", link => link.componentGameObjectInfo);
    }

    protected override void End(SceneReader reader, PrefabLink record)
    {
        // End runs after all keys, so the guid is set wherever it stood in the document.
        record.PrefabLinkObject = reader.LoadAsset<SceneObject>(record.PrefabLinkAssetGuid);
        // Without a template the list is empty and nothing is checked; inactive objects count too.
        foreach (var component in record.PrefabLinkObject?.GetAllBelow<Component>(includeInactive: true) ?? [])
        {
            if (component is PrefabLink)
                throw new InvalidDataException($"Its template {record.PrefabLinkAssetGuid} has links of its own");
            SceneSerialization.DemandPartOfLayouts(component.GetType());
        }
    }
}
