namespace Ulvar;

/// <summary>The classes that a provider can be limited to. Each member has the name of its class.</summary>
public enum UIElementType
{
    UIElement,
    UIBorder,
    UIButton,
    UICanvas,
    UIControl,
    UIDecorator,
    UIDockPanel,
    UIDragControl,
    UIGameObject,
    UIGrid,
    UIImage,
    UIMesh,
    UIPanel,
    UIRoot,
    UIScrollViewer,
    UIStackPanel,
    UITabPanel,
    UITextBlock,
    UIUniformGrid,
    UIViewport3D,
    UIWrapPanel,
}
